/** In pixels. Browsers see no tap in a touch that moves further, either. */
const TAP_DISTANCE = 15

/**
 * Listeners for an element whose buttons are tapped with two thumbs. If two touches overlap, browsers send no click for
 * either of them, and their click for a single touch may come after the next one. So each touch clicks its button itself,
 * when the finger is lifted or, before that, when the next one comes down.
 */
export function useOverlappingTaps() {
  /** The button under the latest finger, until it has been clicked. */
  let pressed: HTMLElement | null = null
  let start: Touch

  const buttonOf = ({ target }: Event) => (target as Element).closest('button')
  function clickPressed() {
    const button = pressed
    pressed = null
    button?.click()
  }
  function cancel(event: Event) {
    if (buttonOf(event) === pressed) pressed = null
  }

  return {
    touchstartPassive(event: TouchEvent) {
      clickPressed()
      pressed = buttonOf(event)
      start = event.targetTouches[0]!
    },
    touchmovePassive(event: TouchEvent) {
      const { clientX: x, clientY: y } = event.targetTouches[0]!
      if (Math.hypot(x - start.clientX, y - start.clientY) > TAP_DISTANCE) cancel(event)
    },
    /** The system has taken over the touch, for instance to scroll. */
    pointercancel: cancel,
    touchend(event: TouchEvent) {
      // The app ignores this touch (see framework/touch.ts).
      if (event.defaultPrevented) return cancel(event)
      const button = buttonOf(event)
      // Otherwise the browser would click the button, too.
      if (button && event.cancelable) event.preventDefault()
      if (button === pressed) clickPressed()
    },
  }
}
