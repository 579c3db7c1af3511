// Ignores touches that were meant for something else: the second half of a double tap after a page, popup or bar has
// opened or closed, and taps on content that has just replaced another one.
import { watch } from 'vue'
import { messages } from '../messages'
import { topPage } from '../stack'

/**
 * Milliseconds after a touch or a change of page in which a tap at the same place counts as the second half of a double
 * tap.
 */
const DOUBLE_TAP_TIME = 500
/**
 * Longer limit, after the first tap, for what may send, choose or remove something at once: some fingers are slow. Other
 * rows and cards only open pages.
 */
const SLOW_DOUBLE_TAP_TIME = 1000
const ACTIONS =
  '.van-button, .van-popup, .van-overlay, .danger, .removable, [role=switch], [role=radio], [role=checkbox]'
/**
 * Shorter limit after an ignored touch and for repeated taps on the back arrow, so that deliberate quick taps
 * still work.
 */
const QUICK_TAP_TIME = 300
/** Milliseconds for which all touches are ignored after a page has closed by itself. */
const STALE_TIME = 500
/**
 * Milliseconds for which all touches are ignored after a question or a dialog has opened. Less than `STALE_TIME`, since
 * users who know the question answer quickly.
 */
const UNREAD_TIME = 300
/**
 * If a finger was lifted less than this many milliseconds before the change, the change was its effect, and the next
 * touch is not ignored.
 */
const REACTION_TIME = 150
/** Two taps within this distance (in pixels) hit the same place. */
const FINGER_SIZE = 44

let ignoredUntil = 0
let lastTouchEnd = -REACTION_TIME
let lastTap = {
  x: 0,
  y: 0,
  at: 0,
  layer: null as Element | null,
  button: null as Element | null,
  isBack: false,
  wasMasked: false,
}

/**
 * Call this when a tap moves other content under the finger, such as the next row: the second half of a double tap is
 * then ignored. If the tapped button disappears, this happens by itself.
 */
export const ignoreDoubleTap = () => (lastTap.layer = null)

const ignoreFor = (time: number) => (ignoredUntil = Math.max(ignoredUntil, performance.now() + time))

/** Call this when a dialog opens: nobody can have read it yet, so taps are ignored for a moment. */
export const ignoreTapsOnNewDialog = () => ignoreFor(UNREAD_TIME)

/**
 * Call this when a page or sheet closes by itself, `delay` milliseconds after the tap that caused it. Touches are then
 * ignored for a moment, since they were aimed at the old content.
 */
export function ignoreStaleInput(delay = Infinity) {
  if (Math.max(delay, performance.now() - lastTouchEnd) > REACTION_TIME) ignoreFor(STALE_TIME)
}
export const isStaleInput = (at = performance.now()) => at < ignoredUntil

export function setupTapGuard() {
  let guardedSince = -DOUBLE_TAP_TIME
  let pressedAt = 0
  let isIgnored = false
  function onLayerChange() {
    guardedSince = performance.now()
    // A second tap may still hit a dialog that fades out, and then work what is behind it.
    ignoreDoubleTap()
    // A finger that is down right now touched the old content.
    isIgnored = true
    if (messages.question.value) ignoreTapsOnNewDialog()
  }
  watch([topPage, messages.question], onLayerChange, { flush: 'sync' })
  // If the service refuses a request quickly, the second half of a double tap would send it again.
  watch(messages.mask, () => (lastTap.wasMasked = true), { flush: 'sync' })

  function onPointerDown(event: PointerEvent) {
    const { pointerType, timeStamp, clientX: x, clientY: y } = event
    const target = event.target as Element
    const layer = target.closest('.page, .tab-bar, .van-popup, .van-overlay')
    const isBack = !!target.closest('.title-bar-button')
    const isNear = Math.hypot(x - lastTap.x, y - lastTap.y) < FINGER_SIZE
    const isSoon = timeStamp - guardedSince < (isBack && lastTap.isBack ? QUICK_TAP_TIME : DOUBLE_TAP_TIME)
    const isSoonForAction = timeStamp - lastTap.at < SLOW_DOUBLE_TAP_TIME && !!target.closest(ACTIONS)
    const hasChanged = layer !== lastTap.layer || lastTap.button?.isConnected === false
    const isSecondTap = isNear && (hasChanged ? isSoon || isSoonForAction : isSoon && lastTap.wasMasked)
    // The mask may disappear before the finger is lifted. The tap would then work what is below it.
    const isOnMask = !!target.closest('.loading-mask')
    pressedAt = timeStamp
    isIgnored = pointerType !== 'mouse' && (isSecondTap || isOnMask || isStaleInput(timeStamp))
    if (isIgnored) event.stopPropagation()
    else lastTap = { x, y, at: timeStamp, layer, button: target.closest('button'), isBack, wasMasked: false }
    // If the element is removed before the finger is lifted, its `touchend` doesn't reach the window.
    target.addEventListener('touchend', onTouchEnd as EventListener, { once: true })
  }
  function onTouchEnd(event: TouchEvent) {
    lastTouchEnd = event.timeStamp
    // The touch has scrolled, so it is no tap.
    if (!event.cancelable) return
    if (!isIgnored) {
      // Where a long press does something of its own, it is no half of a double tap.
      const isLongPress = event.timeStamp - pressedAt >= DOUBLE_TAP_TIME
      if (!isLongPress || !(event.target as Element).closest('[data-long-press]'))
        guardedSince = event.timeStamp
      return
    }
    // Prevents the focus and the click that would follow.
    event.preventDefault()
    if (!lastTap.isBack)
      guardedSince = Math.max(guardedSince, event.timeStamp - (DOUBLE_TAP_TIME - QUICK_TAP_TIME))
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('touchend', onTouchEnd, { capture: true, passive: false })
}
