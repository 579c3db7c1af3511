import { beforeAll, expect, test, vi } from 'vitest'
import { loading, messages } from '../messages'
import { ignoreStaleInput, isSecondTap, setupTapGuard } from './tapGuard'

// The first tap was lifted after 100 ms, and has brought something else under the finger.
const first = {
  x: 20,
  y: 20,
  at: 0,
  isOnBackArrow: false,
  effectAt: 100,
  ignoredAt: -Infinity,
  wasMasked: false,
}
const second = { x: 20, y: 20, at: 400, isOnBackArrow: false, isOnAction: false, isOnNewContent: true }

test.each<[string, boolean, Partial<typeof second>, Partial<typeof first>?]>([
  ['on new content', true, {}],
  ['on new content, 500 ms later', false, { at: 600 }],
  ['on new content, 500 ms later, but soon after an ignored one', true, { at: 600 }, { ignoredAt: 400 }],
  ['on a new button that may send something, 500 ms later', true, { at: 600, isOnAction: true }],
  ['on a new button that may send something, 1 s later', false, { at: 1000, isOnAction: true }],
  ['on the same content', false, { isOnNewContent: false }],
  ['on the same content after a loading mask', true, { isOnNewContent: false }, { wasMasked: true }],
  ['on the next back arrow, 300 ms later', false, { isOnBackArrow: true }, { isOnBackArrow: true }],
  ['at another place', false, { x: 64 }],
])('a touch %s is a second tap: %s', (_, isSecond, touch, tap) => {
  expect(isSecondTap({ ...second, ...touch }, { ...first, ...tap })).toBe(isSecond)
})

// A page with a back arrow above other pages, a popup and the tab bar.
document.body.innerHTML = `
  <div class="page"><a class="title-bar-button"></a><b id="first"></b><b id="second"></b><button id="edit"></button><b class="danger"></b></div>
  <div class="van-popup"><b id="in-popup"></b></div>
  <div class="van-overlay"></div>
  <div class="page"><a id="below" class="title-bar-button"></a></div>
  <div class="page"><button id="lock" data-long-press></button></div>
  <nav class="tab-bar"></nav>`

beforeAll(setupTapGuard)

const PRESS = 150
let clock = 0

/** Whether a touch has an effect, this many milliseconds after the previous one. */
function touch(selector: string, wait: number, init: PointerEventInit = {}, press = PRESS) {
  const element = document.querySelector(selector)!
  let isHeard = false
  element.addEventListener('pointerdown', () => (isHeard = true), { once: true })
  const down = new PointerEvent('pointerdown', { bubbles: true, pointerType: 'touch', clientX: 20, ...init })
  const end = new Event('touchend', { bubbles: true, cancelable: true })
  Object.defineProperty(down, 'timeStamp', { value: (clock += wait) })
  Object.defineProperty(end, 'timeStamp', { value: (clock += press) })
  element.dispatchEvent(down)
  element.dispatchEvent(end)
  return isHeard && !end.defaultPrevented
}

test.each<[string, boolean, number, PointerEventInit?]>([
  ['#second', true, 200],
  ['#in-popup', false, 300],
  ['nav', false, 200],
  ['nav', true, 550],
  ['#in-popup', false, 800],
  ['#in-popup', true, 900],
  ['.van-overlay', false, 800],
  ['#in-popup', true, 200, { clientX: 90 }],
  ['#in-popup', true, 200, { pointerType: 'mouse' }],
])('a second touch, on %s, works: %s (%i ms later, %o)', (selector, works, wait, init) => {
  expect(touch('#first', 5000)).toBe(true)
  expect(touch(selector, wait, init)).toBe(works)
})

test.each([
  ['on a button', '#edit'],
  ['just beside a button', '#first'],
])('a slow double tap %s that disappears works once', (_, touched) => {
  const button = document.querySelector<HTMLElement>('#edit')!
  function click() {
    button.click()
    button.remove()
  }
  document.querySelector(touched)!.addEventListener('touchend', click, { once: true })
  expect([touch(touched, 5000), touch('.danger', 700), touch('.danger', 400)]).toEqual([true, false, true])
  document.querySelector('.page')!.append(button)
})

test('quick taps have no effect until there is a pause of 300 ms', () => {
  const all = [
    touch('#first', 5000),
    touch('#in-popup', 200),
    touch('#in-popup', 200),
    touch('#in-popup', 200),
    touch('#in-popup', 350),
  ]
  expect(all).toEqual([true, false, false, false, true])
})

test('a second tap on a popup that is closing has no effect', () => {
  const { classList } = document.querySelector('.van-popup')!
  expect(touch('#in-popup', 5000)).toBe(true)
  classList.add('van-fade-leave-active')
  expect(touch('#in-popup', 250)).toBe(false)
  classList.remove('van-fade-leave-active')
})

test('quick taps on the button of a lock that has just appeared have an effect after half a second', () => {
  const all = [touch('#first', 5000), touch('#lock', 100), touch('#lock', 100), touch('#lock', 100)]
  expect(all).toEqual([true, false, false, true])
})

test('on the back arrow every second quick tap works', () => {
  expect([touch('a', 5000), touch('#below', 100), touch('#below', 100)]).toEqual([true, false, true])
})

test('a double tap works once, also if a loading mask shows only for a moment', () => {
  expect(touch('#first', 5000)).toBe(true)
  loading.show()()
  expect([touch('#first', 200), touch('#first', 500)]).toEqual([false, true])
})

test('after a long press with an effect of its own, the next touch works at once', () => {
  for (const hasEffect of [false, true]) {
    document.querySelector('#first')!.toggleAttribute('data-long-press', hasEffect)
    expect(touch('#first', 5000, {}, 1000)).toBe(true)
    loading.show()()
    expect(touch('#first', 200)).toBe(hasEffect)
  }
})

test('a touch that began before a question opened has no effect', () => {
  const openQuestion = () => (messages.question.value = {} as never)
  document.querySelector('#first')!.addEventListener('pointerdown', openQuestion, { once: true })
  expect(touch('#first', 5000)).toBe(false)
})

/** What happens this many milliseconds after the last touch. */
function after(wait: number, happen: () => void) {
  clock += wait
  const now = vi.spyOn(performance, 'now').mockReturnValue(clock)
  happen()
  now.mockRestore()
}

test('a question ignores taps at any place for 300 ms', () => {
  touch('#first', 5000)
  after(10, () => (messages.question.value = {} as never))
  expect([touch('#in-popup', 200, { clientX: 300 }), touch('#in-popup', 0, { clientX: 300 })]).toEqual([
    false,
    true,
  ])
})

test.each([
  ['1 s after the last touch, the next touch is ignored', 1000, 0, false],
  ['right after a touch, which closed it, the next touch works', 10, 0, true],
  ['right after a touch, but because of a tap long before, the next touch is ignored', 10, 1000, false],
])('if a page closes by itself %s', (_, wait, delay, works) => {
  touch('#first', 5000)
  after(wait, () => ignoreStaleInput(delay))
  expect([touch('#second', 100, { clientX: 300 }), touch('#first', 300, { clientX: 300 })]).toEqual([
    works,
    true,
  ])
})
