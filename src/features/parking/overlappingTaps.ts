/** A finger that has moved further than this, in pixels, is swiping. */
const TAP_DISTANCE = 20

/**
 * Listeners for an element whose buttons are tapped with two thumbs. Browsers send no click for touches that overlap, so
 * each of these clicks its button when the finger is lifted, or before that when the next one comes down.
 */
export function useOverlappingTaps() {
  /** The `pointerdown` of the latest touch, until its button has been clicked. */
  let touch: PointerEvent | undefined
  let isOverlapping = false

  function clickTouched() {
    const button = (touch?.target as Element | undefined)?.closest('button')
    touch = undefined
    button?.click()
  }
  function cancel({ pointerId }: PointerEvent) {
    if (pointerId === touch?.pointerId) touch = undefined
  }

  return {
    pointerdown(event: PointerEvent) {
      // Only the first of several fingers is primary.
      isOverlapping = !event.isPrimary
      if (isOverlapping) clickTouched()
      touch = event
    },
    pointermove(event: PointerEvent) {
      if (touch && Math.hypot(event.x - touch.x, event.y - touch.y) > TAP_DISTANCE) cancel(event)
    },
    /** The system has taken over the touch, for instance to scroll. */
    pointercancel: cancel,
    pointerup(event: PointerEvent) {
      if (isOverlapping && event.pointerId === touch?.pointerId) clickTouched()
    },
  }
}
