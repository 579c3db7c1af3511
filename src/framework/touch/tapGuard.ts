// Ignores touches that were aimed at what was there before: the second half of a double tap if the first half has changed
// something, and all touches right after a page has closed by itself or a question has opened.
import { watch } from 'vue'
import { messages } from '../messages'
import { topPage } from '../stack'

// All times are in milliseconds.

/** A touch this soon after a tap or a change was aimed at what was there before. */
const PAUSE = 500
/** Replaces `PAUSE` where people tap quickly on purpose: on the back arrow, on a new question, and after an ignored touch. */
const SHORT_PAUSE = 300
/**
 * Replaces `PAUSE` if the second tap hits what may send, choose or remove something at once, since some fingers are slow.
 * Counts from the beginning of the first tap. Other rows and cards only open pages.
 */
const LONG_PAUSE = 1000
const ACTIONS =
  '.van-button, .van-popup, .van-overlay, .danger, .removable, [role=switch], [role=radio], [role=checkbox]'
/** A change this soon after a finger was lifted is the effect of its tap. */
const REACTION_TIME = 150
/** Two taps within this distance (in pixels) hit the same place. */
export const FINGER_SIZE = 44

/** Where the last touch was, ignored or not. */
export let lastTouch = { x: 0, y: 0 }
/** The last tap that was not ignored, and what has happened since. */
let last = {
  x: 0,
  y: 0,
  /** When the finger came down. */
  at: 0,
  isOnBackArrow: false,
  layer: null as Element | null,
  button: null as Element | null,
  /** A page or question has opened or closed. */
  hasLayerChanged: false,
  /** A loading mask has appeared or disappeared. */
  wasMasked: false,
  /** When the finger was lifted or, after that, a page or question has opened or closed. */
  effectAt: -Infinity,
  /** When the last ignored touch ended. */
  ignoredAt: -Infinity,
}

interface Tap {
  x: number
  y: number
  at: number
  isOnBackArrow: boolean
}
/** Whether a touch is the second half of a double tap whose first half has changed something. */
export function isSecondTap(
  touch: Tap & { isOnAction: boolean; isOnNewContent: boolean },
  first: Tap & { effectAt: number; ignoredAt: number; wasMasked: boolean },
) {
  if (Math.hypot(touch.x - first.x, touch.y - first.y) >= FINGER_SIZE) return false
  const pause = touch.isOnBackArrow && first.isOnBackArrow ? SHORT_PAUSE : PAUSE
  const isSoon = touch.at - first.effectAt < pause || touch.at - first.ignoredAt < SHORT_PAUSE
  if (touch.isOnNewContent) return isSoon || (touch.isOnAction && touch.at - first.at < LONG_PAUSE)
  // If the service has refused a request quickly, a second tap on the same button would send it again.
  return isSoon && first.wasMasked
}

/** Until then all touches are ignored, wherever they are. */
let ignoredUntil = 0
const ignoreFor = (time: number) => (ignoredUntil = Math.max(ignoredUntil, performance.now() + time))

/** Call this when a dialog opens: nobody can have read it yet, so taps are ignored for a moment. */
export const ignoreTapsOnNewDialog = () => ignoreFor(SHORT_PAUSE)

let lastTouchEnd = -Infinity
/**
 * Call this when a page or sheet closes by itself: touches are then ignored for a moment, since they were aimed at the old
 * content. Only if it closes right after a tap, `delay` milliseconds later, nothing is ignored, since the user expects it.
 */
export function ignoreStaleInput(delay = Infinity) {
  const isEffectOfTap = delay <= REACTION_TIME && performance.now() - lastTouchEnd <= REACTION_TIME
  if (!isEffectOfTap) ignoreFor(PAUSE)
}
export const isStaleInput = (at = performance.now()) => at < ignoredUntil

export function setupTapGuard() {
  let isIgnored = false
  function onLayerChange() {
    last.effectAt = performance.now()
    // A second tap may still hit a dialog that fades out, and then work what is behind it.
    last.hasLayerChanged = true
    // A finger that is down right now touched the old content.
    isIgnored = true
    if (messages.question.value) ignoreTapsOnNewDialog()
  }
  watch([topPage, messages.question], onLayerChange, { flush: 'sync' })
  watch(messages.mask, () => (last.wasMasked = true), { flush: 'sync' })

  function onPointerDown(event: PointerEvent) {
    const { pointerType, timeStamp: at, clientX: x, clientY: y } = event
    lastTouch = { x, y }
    const target = event.target as Element
    const layer = target.closest('.page, .tab-bar, .van-popup, .van-overlay')
    const isOnBackArrow = !!target.closest('.title-bar-button')
    const isOnAction = !!target.closest(ACTIONS)
    // A popup that is closing may be gone before the finger is lifted. The browser would then click what lay under it.
    const isClosing = !!target.closest('[class*=leave-active]')
    const isOnNewContent =
      last.hasLayerChanged || isClosing || layer !== last.layer || last.button?.isConnected === false
    const isSecond = isSecondTap({ x, y, at, isOnBackArrow, isOnAction, isOnNewContent }, last)
    // The mask may disappear before the finger is lifted. The tap would then work what is below it.
    const isOnMask = !!target.closest('.loading-mask')
    isIgnored = pointerType !== 'mouse' && (isSecond || isOnMask || isStaleInput(at))
    if (isIgnored) event.stopPropagation()
    else {
      const button = target.closest('button')
      last = { ...last, x, y, at, isOnBackArrow, layer, button, hasLayerChanged: false, wasMasked: false }
    }
    // If the element is removed before the finger is lifted, its `touchend` doesn't reach the window.
    target.addEventListener('touchend', onTouchEnd as EventListener, { once: true })
  }
  function onTouchEnd(event: TouchEvent) {
    lastTouchEnd = event.timeStamp
    // The touch has scrolled, so it is no tap.
    if (!event.cancelable) return
    const hasLongPress = !!(event.target as Element).closest('[data-long-press]')
    if (isIgnored) {
      // Prevents the focus and the click that would follow.
      event.preventDefault()
      // On the back arrow every second quick tap works, so that one can go back through several pages. The button of a
      // lock, which can also be held, hears quick taps after half a second: otherwise hasty people would stay outside.
      if (!last.isOnBackArrow && !hasLongPress) last.ignoredAt = event.timeStamp
      return
    }
    // Where a long press does something of its own, it is no half of a double tap.
    const isLongPress = event.timeStamp - last.at >= PAUSE
    if (!isLongPress || !hasLongPress) last.effectAt = event.timeStamp
  }
  function onClick(event: MouseEvent) {
    // Browsers may click a button that the finger has just missed. It was no target of `pointerdown` then.
    last.button ??= (event.target as Element).closest('button')
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('touchend', onTouchEnd, { capture: true, passive: false })
  addEventListener('click', onClick, true)
}
