import { platform } from './platform'

/** The keyboard plugin removes the "Done" bar and the scrolling to the focused field on iPhones. This restores both. */
export async function setupKeyboard() {
  if (platform !== 'ios') return
  let height = innerHeight
  // The web view shrinks only some time after the plugin's event, so listen to `resize`.
  addEventListener('resize', () => {
    const field = document.activeElement
    if (innerHeight < height && field?.matches('input, textarea')) field.scrollIntoView({ block: 'center' })
    height = innerHeight
  })
  const { Keyboard } = await import('@capacitor/keyboard')
  await Keyboard.setAccessoryBarVisible({ isVisible: true })
}
