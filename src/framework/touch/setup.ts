// What the app does with a touch. For a tap, browsers send these events in this order, without `touchmove`. A touch that
// moves or scrolls gets no `mousedown` and no `click`.
//
//   pointerdown  tapGuard.ts    decides whether to ignore the touch, for instance as the second half of a double tap, and
//                               remembers the button, in case it disappears
//                rowTaps.ts     remembers the form row under the finger
//   touchstart   gestureEnd.ts  watches the touched element, in case it is replaced before the finger is lifted
//                swipe.ts       begins a swipe back if the finger is at the left edge
//   touchmove    swipe.ts       moves the page with the finger
//   touchend     tapGuard.ts    prevents the focus and the click of an ignored touch
//                swipe.ts       closes the page if it was moved far enough
//   mousedown    rowTaps.ts     gives the focus to no other row than the touched one
//   click        tapGuard.ts    remembers the button if the finger has just missed it
//                rowTaps.ts     returns the click to the touched row if the browser has sent it to the next one, and
//                               focuses the row's field
//
// tapGuard.ts and rowTaps.ts listen on the window, and hear each event before any element does. If a second finger comes,
// or if the touched element has been replaced, gestureEnd.ts sends a `touchcancel`, which ends a swipe or a pull.
//
// Two controls don't wait for the click: the keys of a licence plate, since two thumbs at once would get none
// (overlappingTaps.ts), and the button that opens a lock, since it can also be held (LockButton.vue).
import { setupRowTaps } from './rowTaps'
import { setupTapGuard } from './tapGuard'

export function setupTouch() {
  setupTapGuard()
  setupRowTaps()
}
