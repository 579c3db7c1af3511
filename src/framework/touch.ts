// A double tap is one tap: its second touch does nothing if it meets another page, popup or bar than the first.

/** In milliseconds. */
const DOUBLE_TAP = 400
/** In pixels. */
const FINGER = 44
const LAYERS = '.page, .tab-bar, .van-popup, .van-overlay'

export function ignoreStrayTouches() {
  let last = { at: -DOUBLE_TAP, x: 0, y: 0, layer: null as Element | null }
  let isStray = false

  function judge(event: PointerEvent) {
    isStray = false
    if (event.pointerType === 'mouse') return
    const { timeStamp: at, clientX: x, clientY: y } = event
    const layer = (event.target as Element).closest(LAYERS)
    isStray = at - last.at < DOUBLE_TAP && Math.hypot(x - last.x, y - last.y) < FINGER && layer !== last.layer
    if (isStray) event.stopPropagation()
    else last = { at, x, y, layer }
  }
  addEventListener('pointerdown', judge, true)
  // Without its end a touch brings neither focus nor click.
  addEventListener('touchend', (event) => isStray && event.preventDefault(), {
    capture: true,
    passive: false,
  })
}
