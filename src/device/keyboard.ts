import { platform } from './platform'

/** On an iPhone the keyboard plugin takes away the "Done" bar and the scrolling to a field. This brings both back. */
export async function setupKeyboard() {
  if (platform !== 'ios') return
  let height = innerHeight
  // The web view shrinks only some time after the plugin has announced the keyboard.
  addEventListener('resize', () => {
    const field = document.activeElement
    if (innerHeight < height && field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' })
    height = innerHeight
  })
  const { Keyboard } = await import('@capacitor/keyboard')
  await Keyboard.setAccessoryBarVisible({ isVisible: true })
}
