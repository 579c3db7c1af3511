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
const TAP_AGAIN = 300
/** After a page has gone on by itself or a question has come up, for a finger that was on its way to something else. */
const ON_ITS_WAY = 500
/** A finger that has left the screen so shortly before isn't on its way yet: it has closed the page itself. */
const JUST_LIFTED = 150
/** In pixels. */
const FINGER = 44

let goneAt = -ON_ITS_WAY
let liftedAt = -JUST_LIFTED
let last = { x: 0, y: 0, layer: null as Element | null, isBack: false }

/** For a tap that moves something else under the finger, such as the next row: a double tap doesn't mean that. */
export const ignoreSecondTouch = () => (last.layer = null)

/**
 * For a dialog that opens, or a page or sheet that closes by itself, so long after the touch that asked for it: a touch
 * that comes next was still meant for what stood there, wherever it lands.
 */
export function ignoreWhatIsOnItsWay(delay = Infinity) {
  const now = performance.now()
  if (Math.max(delay, now - liftedAt) > JUST_LIFTED) goneAt = now
}
export const isOnItsWay = (at = performance.now()) => at - goneAt < ON_ITS_WAY

export function ignoreStrayTouches() {
  let lastAt = -DOUBLE_TAP
  let isStray = false
  function arrive() {
    lastAt = performance.now()
    // The finger that is down was meant for something else.
    isStray = true
    // Nobody has read the question yet.
    if (messages.question.value) goneAt = lastAt
  }
  watch([topPage, messages.question], arrive, { flush: 'sync' })

  function begin(event: PointerEvent) {
    const { pointerType, timeStamp, clientX: x, clientY: y } = event
    const target = event.target as Element
    const layer = target.closest('.page, .tab-bar, .van-popup, .van-overlay')
    const isBack = !!target.closest('.title-bar-button')
    const isNear = Math.hypot(x - last.x, y - last.y) < FINGER
    const isSoon = timeStamp - lastAt < (isBack && last.isBack ? TAP_AGAIN : DOUBLE_TAP)
    const isMisled = isSoon && isNear && layer !== last.layer
    isStray = pointerType !== 'mouse' && (isMisled || isOnItsWay(timeStamp))
    if (isStray) event.stopPropagation()
    else last = { x, y, layer, isBack }
  }
  function end(event: TouchEvent) {
    liftedAt = event.timeStamp
    // It has scrolled: that is no tap.
    if (!event.cancelable) return
    if (!isStray) return void (lastAt = event.timeStamp)
    // Without its end a touch brings neither focus nor click.
    event.preventDefault()
    if (!last.isBack) lastAt = Math.max(lastAt, event.timeStamp - (DOUBLE_TAP - TAP_AGAIN))
  }
  addEventListener('pointerdown', begin, true)
  addEventListener('touchend', end, { capture: true, passive: false })
}
