// A double tap is one tap: its second touch does nothing if it meets another page, popup or bar than the first.
import { watch } from 'vue'
import { messages } from './messages'
import { topPage } from './stack'

/** In milliseconds, from the end of the last touch, or from when a page or question came to the front. */
const DOUBLE_TAP = 500
/** Whoever goes back through several pages taps the same arrow quickly, but not as quickly as that. */
const DOUBLE_BACK = 300
/** In pixels. */
const FINGER = 44

export function ignoreStrayTouches() {
  let last = { x: 0, y: 0, layer: null as Element | null, isBack: false }
  let lastAt = -DOUBLE_TAP
  let isStray = false
  watch([topPage, messages.question], () => (lastAt = performance.now()), { flush: 'sync' })

  function begin(event: PointerEvent) {
    const { pointerType, timeStamp, clientX: x, clientY: y } = event
    const target = event.target as Element
    const layer = target.closest('.page, .tab-bar, .van-popup, .van-overlay')
    const isBack = !!target.closest('.title-bar-button')
    const isNear = Math.hypot(x - last.x, y - last.y) < FINGER
    const isSoon = timeStamp - lastAt < (isBack && last.isBack ? DOUBLE_BACK : DOUBLE_TAP)
    isStray = pointerType !== 'mouse' && isSoon && isNear && layer !== last.layer
    if (isStray) event.stopPropagation()
    else last = { x, y, layer, isBack }
  }
  function end(event: TouchEvent) {
    lastAt = event.timeStamp
    // Without its end a touch brings neither focus nor click.
    if (isStray) event.preventDefault()
  }
  addEventListener('pointerdown', begin, true)
  addEventListener('touchend', end, { capture: true, passive: false })
}
