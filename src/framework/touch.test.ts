import { beforeAll, expect, test } from 'vitest'
import { ignoreStrayTouches } from './touch'

// A page with a button and a popup, and the bar below them.
document.body.innerHTML =
  '<div class="page"><b></b><i></i><div class="van-popup"><u></u></div></div><nav class="tab-bar"></nav>'

beforeAll(ignoreStrayTouches)

let start = 0
test.each<[string, boolean, (PointerEventInit & { later?: number })?]>([
  ['i', true],
  ['u', false],
  ['nav', false],
  ['u', true, { later: 500 }],
  ['u', true, { clientX: 90 }],
  ['u', true, { pointerType: 'mouse' }],
])('a second touch, on <%s>, works: %s %o', (target, works, { later = 200, ...change } = {}) => {
  const touch = (on: string, at: number, init: object) => {
    const element = document.querySelector(on)!
    let isHeard = false
    element.addEventListener('pointerdown', () => (isHeard = true), { once: true })
    const down = new PointerEvent('pointerdown', {
      bubbles: true,
      pointerType: 'touch',
      clientX: 20,
      ...init,
    })
    Object.defineProperty(down, 'timeStamp', { value: at })
    element.dispatchEvent(down)
    const end = new Event('touchend', { bubbles: true, cancelable: true })
    element.dispatchEvent(end)
    return isHeard && !end.defaultPrevented
  }
  start += 10_000
  expect(touch('b', start, {})).toBe(true)
  expect(touch(target, start + later, change)).toBe(works)
})
