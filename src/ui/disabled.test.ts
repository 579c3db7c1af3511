import { expect, test, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import { runOnTestPage } from '@/testing/page'
import { back, openPage } from '@/framework'
import { useRowsDisabled, useUnread } from './disabled'

const rows = (...ids: number[]) => ids.map((id) => ({ id }))

test.each([
  ['a row was removed above others', rows(1, 2, 3), rows(2, 3), true],
  ['one row was replaced by another', rows(1, 2, 3), rows(2, 3, 4), true],
  ['the last row was removed', rows(1, 2, 3), rows(1, 2), true],
  ['a row was inserted above others', rows(1, 2), rows(3, 1, 2), true],
  ['the order has changed', rows(1, 2, 3), rows(1, 3, 2), true],
  ['only the first page has loaded again', rows(1, 2, 3, 4), rows(1, 2), false],
  ['rows were added', rows(1, 2), rows(1, 2, 3), false],
  ['the filter has changed', rows(1, 2), rows(), false],
  ['other records are shown', rows(1, 2), rows(3, 4), false],
])('whether the rows are disabled for a moment when %s', async (_, before, after, expected) => {
  vi.useFakeTimers()
  const shown = shallowRef(before)
  const isDisabled = runOnTestPage(() =>
    useRowsDisabled(
      () => false,
      () => shown.value,
    ),
  ).result
  shown.value = after
  await nextTick()
  expect(isDisabled.value).toBe(expected)
  vi.advanceTimersByTime(1000)
  expect(isDisabled.value).toBe(false)
  vi.useRealTimers()
})

test('what has loaded counts as read after a second in front', async () => {
  vi.useFakeTimers()
  const isLoading = shallowRef(true)
  const isUnread = runOnTestPage(() => useUnread(() => isLoading.value)).result
  const wait = async (milliseconds: number) => {
    await nextTick()
    vi.advanceTimersByTime(milliseconds)
    await nextTick()
    return isUnread.value
  }
  expect(await wait(5000), 'it is still loading').toBe(true)
  openPage('test' as never, {} as never)
  isLoading.value = false
  expect(await wait(5000), 'another page covers it').toBe(true)
  back()
  expect(await wait(900)).toBe(true)
  expect(await wait(100)).toBe(false)
  vi.useRealTimers()
})
