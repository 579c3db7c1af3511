// A double tap is one tap: its second touch does nothing if it meets another page, popup or bar than the first.
import { watch } from 'vue'
import { messages } from './messages'
import { topPage } from './stack'

/** In milliseconds, from the end of the last touch, or from when a page or question came to the front. */
const DOUBLE_TAP = 500
/**
 * After a touch without effect, so that nothing stays dead under an impatient finger. Whoever goes back through several
 * pages taps the same arrow quickly, too, but not as quickly as that.
 */
const IMPATIENT_TAP = 300
/** After a page has gone on by itself or a question has come up, for a finger that was on its way to something else. */
const STALE_FOR = 500
/** A finger that has left the screen so shortly before isn't on its way yet: it has closed the page itself. */
const REACTION_TIME = 150
/** In pixels. */
const FINGER_SIZE = 44

let changedAt = -STALE_FOR
let lastTouchEnd = -REACTION_TIME
let lastTap = { x: 0, y: 0, layer: null as Element | null, isBack: false }

/** For a tap that moves something else under the finger, such as the next row: a double tap doesn't mean that. */
export const ignoreDoubleTap = () => (lastTap.layer = null)

/**
 * For a dialog that opens, or a page or sheet that closes by itself, so long after the touch that asked for it: a touch
 * that comes next was still meant for what stood there, wherever it lands.
 */
export function ignoreStaleInput(delay = Infinity) {
  const now = performance.now()
  if (Math.max(delay, now - lastTouchEnd) > REACTION_TIME) changedAt = now
}
export const isStaleInput = (at = performance.now()) => at - changedAt < STALE_FOR

export function setupTapGuard() {
  let guardedSince = -DOUBLE_TAP
  let isIgnored = false
  function onLayerChange() {
    guardedSince = performance.now()
    // The finger that is down was meant for something else.
    isIgnored = true
    // Nobody has read the question yet.
    if (messages.question.value) changedAt = guardedSince
  }
  watch([topPage, messages.question], onLayerChange, { flush: 'sync' })

  function onPointerDown(event: PointerEvent) {
    const { pointerType, timeStamp, clientX: x, clientY: y } = event
    const target = event.target as Element
    const layer = target.closest('.page, .tab-bar, .van-popup, .van-overlay')
    const isBack = !!target.closest('.title-bar-button')
    const isNear = Math.hypot(x - lastTap.x, y - lastTap.y) < FINGER_SIZE
    const isSoon = timeStamp - guardedSince < (isBack && lastTap.isBack ? IMPATIENT_TAP : DOUBLE_TAP)
    const isSecondTap = isSoon && isNear && layer !== lastTap.layer
    isIgnored = pointerType !== 'mouse' && (isSecondTap || isStaleInput(timeStamp))
    if (isIgnored) event.stopPropagation()
    else lastTap = { x, y, layer, isBack }
  }
  function onTouchEnd(event: TouchEvent) {
    lastTouchEnd = event.timeStamp
    // It has scrolled: that is no tap.
    if (!event.cancelable) return
    if (!isIgnored) return void (guardedSince = event.timeStamp)
    // Without its end a touch brings neither focus nor click.
    event.preventDefault()
    if (!lastTap.isBack) guardedSince = Math.max(guardedSince, event.timeStamp - (DOUBLE_TAP - IMPATIENT_TAP))
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('touchend', onTouchEnd, { capture: true, passive: false })
}
