import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mountTestPage } from '@/testing/page'
import { checkWalks } from '@/testing/random'
import DatePicker from './DatePicker.vue'

/** Opens a picker and returns functions that turn a wheel, read the wheels, and confirm. */
async function openPicker(stored: string, preset: string, bounds: { format?: string; min?: string } = {}) {
  const value = ref(stored)
  const show = ref(false)
  const { root, close } = mountTestPage(() =>
    h(DatePicker, {
      modelValue: value.value,
      'onUpdate:modelValue': (text: string) => (value.value = text),
      show: show.value,
      'onUpdate:show': (isOpen: boolean) => (show.value = isOpen),
      format: 'HH:mm:ss',
      preset,
      ...bounds,
    }),
  )
  show.value = true
  await nextTick()
  await nextTick()
  const wheels = () => [...root.querySelectorAll('.van-picker-column')]
  return {
    close,
    async turn(wheel: number, to: number) {
      wheels()[wheel]!.querySelectorAll<HTMLElement>('li')[to]!.click()
      await nextTick()
      await nextTick()
    },
    shown: () =>
      wheels().map((wheel) =>
        parseInt(wheel.querySelector('.van-picker-column__item--selected')!.textContent!),
      ),
    async confirm() {
      root.querySelector<HTMLElement>('.van-picker__confirm')!.click()
      await nextTick()
      await nextTick()
      return value.value
    },
  }
}

test('the minutes of an end time follow its hour until the user turns them', async () => {
  const numbersBelow = (limit: number) => [...Array(limit).keys()]
  await checkWalks(25, async (pick, steps) => {
    const picker = await openPicker(pick(['', '23:59:59']), '23:59:59')
    const expected = [23, 59, 59]
    let isTurned = false
    for (pick of steps) {
      // Mostly the hour, and often the last one.
      const wheel = pick([0, 0, 0, 0, 0, 1, 2])
      const to = wheel ? pick(numbersBelow(60)) : pick([23, pick(numbersBelow(24))])
      if (wheel && to !== expected[wheel]) isTurned = true
      expected[wheel] = to
      if (!isTurned) expected[1] = expected[2] = expected[0] === 23 ? 59 : 0
      await picker.turn(wheel, to)
      expect(picker.shown()).toEqual(expected)
    }
    expect(await picker.confirm()).toBe(expected.map((part) => String(part).padStart(2, '0')).join(':'))
  })
})

test.each([
  ['a start time', '', '00:00:00', '08:00:00'],
  ['minutes that were chosen before', '22:30:00', '23:59:59', '08:30:00'],
])('%s keeps its minutes when the hour is turned', async (_, stored, preset, expected) => {
  const picker = await openPicker(stored, preset)
  await picker.turn(0, 8)
  expect(await picker.confirm()).toBe(expected)
  picker.close()
})

test('an end in the hour of the start is the end of that hour', async () => {
  const bounds = { format: 'yyyy-MM-dd HH:mm:ss', min: '2026-04-30 22:30:00' }
  const picker = await openPicker('2026-04-30 23:59:59', '23:59:59', bounds)
  await picker.turn(3, 0)
  expect(picker.shown()).toEqual([2026, 4, 30, 22, 59, 59])
  await picker.turn(1, 1)
  await picker.turn(2, 30)
  await picker.turn(3, 8)
  expect(picker.shown()).toEqual([2026, 5, 31, 8, 0, 0])
  await picker.turn(1, 0)
  expect(picker.shown()).toEqual([2026, 4, 30, 22, 59, 59])
  await picker.turn(1, 1)
  expect(await picker.confirm()).toBe('2026-05-30 22:00:00')
  picker.close()
})
