import { onBeforeUnmount, useId, watch, type Ref } from 'vue'
import { FINGER_SIZE, lastTouch } from './tapGuard'

/**
 * Moves a dialog if its 确定 would open under the finger, since whoever keeps tapping would confirm it unread. Returns a
 * class for the dialog.
 */
export function useDialogPosition(isOpen: Ref<boolean>) {
  const dialogClass = useId()
  /** Where the last touch was when the dialog opened. */
  let finger = lastTouch

  function moveFromFinger() {
    if (!isOpen.value) return
    const dialog = document.querySelector<HTMLElement>(`.${dialogClass}`)!
    const button = dialog.querySelector<HTMLElement>('.van-dialog__confirm')!
    const { offsetWidth: width, offsetHeight: height } = button
    dialog.style.marginTop = ''
    // While the user types, the dialog stays in the middle, where it has the most room to grow with the text.
    if (dialog.querySelector('input:focus, textarea:focus')) return
    // Vant centers the dialog on its `top`.
    const top = dialog.offsetTop - dialog.offsetHeight / 2
    const bottom = top + dialog.offsetHeight
    // The finger's distance from the middle of 确定.
    const x = finger.x - (innerWidth + width) / 2
    const y = finger.y - (bottom - height / 2)
    const minDistance = height / 2 + FINGER_SIZE
    if (Math.abs(x) >= width / 2 + FINGER_SIZE || Math.abs(y) >= minDistance) return
    const isOnScreen = (shift: number) => top + shift >= 0 && bottom + shift <= innerHeight
    // Downwards if possible. Otherwise the keyboard would push 确定 to where the finger has just touched a field.
    const shift = [y + minDistance, y - minDistance].find(isOnScreen) ?? 0
    dialog.style.marginTop = `${shift}px`
  }
  function onToggle() {
    finger = lastTouch
    moveFromFinger()
  }
  watch(isOpen, onToggle, { flush: 'post' })
  // When a keyboard opens or closes, the middle of the screen moves, and the dialog with it.
  addEventListener('resize', moveFromFinger)
  onBeforeUnmount(() => removeEventListener('resize', moveFromFinger))
  return dialogClass
}
