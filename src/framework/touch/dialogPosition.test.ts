import { expect, test } from 'vitest'
import { createApp, defineComponent, h, nextTick, ref } from 'vue'
import { useDialogPosition } from './dialogPosition'
import { setupTapGuard } from './tapGuard'

const isOpen = ref(false)
const Dialog = defineComponent(() => {
  const dialogClass = useDialogPosition(isOpen)
  return () => h('div', { class: dialogClass }, [h('input'), h('button', { class: 'van-dialog__confirm' })])
})

/** The test environment has no layout. */
function setSize(element: HTMLElement, sizes: Record<string, number>) {
  for (const [key, value] of Object.entries(sizes))
    Object.defineProperty(element, key, { value, configurable: true })
}
const randomInt = (from: number, to: number) => from + Math.floor(Math.random() * (to - from))
const touch = (clientX: number, clientY: number) =>
  document.body.dispatchEvent(new PointerEvent('pointerdown', { clientX, clientY, bubbles: true }))

test('a dialog is whole on the screen, and its 确定 never under the finger that has opened it', async () => {
  setupTapGuard()
  createApp(Dialog).mount(document.body)
  const button = document.querySelector<HTMLElement>('.van-dialog__confirm')!
  const dialog = button.parentElement!
  setSize(button, { offsetWidth: 160, offsetHeight: 48 })

  for (let round = 0; round < 1000; round++) {
    const [x, y, width, height] = [
      randomInt(0, 800),
      randomInt(0, 900),
      randomInt(360, 800),
      randomInt(130, 430),
    ]
    const setScreen = (innerHeight: number) => {
      Object.assign(window, { innerWidth: width, innerHeight })
      setSize(dialog, { offsetTop: Math.round(innerHeight * 0.45), offsetHeight: height })
    }
    const check = () => {
      const bottom = dialog.offsetTop + height / 2 + parseFloat(dialog.style.marginTop || '0')
      const isWhole = bottom - height >= 0 && bottom <= innerHeight
      const distance = Math.max(width / 2 - x, x - width / 2 - 160, bottom - 48 - y, y - bottom)
      const situation = JSON.stringify({ x, y, width, height, innerHeight, bottom })
      expect(isWhole && distance >= 44, situation).toBe(true)
    }
    setScreen(randomInt(592, 900))
    touch(x, y)
    isOpen.value = true
    await nextTick()
    check()

    // The keyboard closes while the finger touches the dialog.
    touch(randomInt(0, 800), randomInt(0, 900))
    setScreen(randomInt(592, 900))
    dispatchEvent(new Event('resize'))
    check()

    const field = dialog.querySelector('input')!
    field.focus()
    dispatchEvent(new Event('resize'))
    expect(dialog.style.marginTop, 'the dialog stands in the middle while the user types').toBe('')
    field.blur()
    isOpen.value = false
    await nextTick()
  }
})
