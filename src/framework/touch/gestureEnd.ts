/**
 * A pull or a swipe ends with `touchend`. If the touched element has been replaced meanwhile, the page misses that event,
 * and gets a `touchcancel` instead.
 */
export function useGestureEnd() {
  /** The touched element and those that contain it. */
  let touched: Element[] = []
  function cancelGesture() {
    const present = touched.find((element) => element.isConnected)
    present?.dispatchEvent(new Event('touchcancel', { bubbles: true }))
  }
  function onTouchEnd({ target }: Event) {
    if (!(target as Element).isConnected) cancelGesture()
  }

  /** Call this for each `touchstart`. */
  return function watchGesture(event: TouchEvent) {
    touched = event.composedPath().filter((target) => target instanceof Element)
    // A second finger ends the gesture, too. Vant would forget how far the first one has come, and leave the page pulled
    // down.
    if (event.touches.length > 1) cancelGesture()
    touched[0]!.addEventListener('touchend', onTouchEnd)
  }
}
