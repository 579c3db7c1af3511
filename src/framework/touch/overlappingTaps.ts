/** In pixels. Browsers see no tap in a touch that moves further, either. */
const TAP_DISTANCE = 15

/**
 * Listeners for an element whose buttons are tapped with two thumbs. If two touches overlap, browsers send no click for
 * either of them, and their click for a single touch may come after the next one. So each touch clicks its button itself,
 * when the finger is lifted or, before that, when the next one comes down.
 */
export function createTapListeners() {
  /** The latest touch, until it has clicked its button. */
  let latest: { id: number; x: number; y: number; button: HTMLElement } | undefined

  const buttonOf = ({ target }: Event) => (target as Element).closest('button')
  const findLatest = ({ changedTouches }: TouchEvent) =>
    [...changedTouches].find(({ identifier }) => identifier === latest?.id)
  function click() {
    const button = latest?.button
    latest = undefined
    // The touch before this one may have changed the set of keys, and so removed this key.
    if (button?.isConnected) button.click()
  }

  return {
    touchstartPassive(event: TouchEvent) {
      click()
      const { identifier: id, clientX: x, clientY: y } = event.changedTouches[0]!
      const button = buttonOf(event)
      if (button) latest = { id, x, y, button }
    },
    touchmovePassive(event: TouchEvent) {
      const touch = findLatest(event)
      if (touch && Math.hypot(touch.clientX - latest!.x, touch.clientY - latest!.y) > TAP_DISTANCE)
        latest = undefined
    },
    touchcancel(event: TouchEvent) {
      // The app dispatches a `touchcancel` of its own when a second finger comes (see gestureEnd.ts).
      if (event.isTrusted) latest = undefined
    },
    touchend(event: TouchEvent) {
      // The app ignores this touch (see tapGuard.ts).
      if (event.defaultPrevented) latest = undefined
      // Otherwise the browser would click the button, too.
      if (event.cancelable && buttonOf(event)) event.preventDefault()
      if (findLatest(event)) click()
    },
  }
}
