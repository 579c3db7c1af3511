import { expect, test, vi } from 'vitest'
import { nextTick, shallowRef } from 'vue'
import { onTestPage } from '@/testing/page'
import { useRowsDisabled } from './disabled'

const rows = (...ids: number[]) => ids.map((id) => ({ id }))

test.each([
  ['one has left above others', rows(1, 2, 3), rows(2, 3), true],
  ['another has come in its stead', rows(1, 2, 3), rows(2, 3, 4), true],
  ['the last one has left', rows(1, 2, 3), rows(1, 2), true],
  ['only the first page is there again', rows(1, 2, 3, 4), rows(1, 2), false],
  ['new ones have come', rows(1, 2), rows(1, 2, 3), false],
  ['another filter has begun', rows(1, 2), rows(), false],
  ['it shows other records', rows(1, 2), rows(3, 4), false],
])('whether the rows rest when %s', async (_, before, after, rests) => {
  vi.useFakeTimers()
  const shown = shallowRef(before)
  const isDisabled = onTestPage(() =>
    useRowsDisabled(
      () => false,
      () => shown.value,
    ),
  ).result
  shown.value = after
  await nextTick()
  expect(isDisabled.value).toBe(rests)
  vi.advanceTimersByTime(1000)
  expect(isDisabled.value).toBe(false)
  vi.useRealTimers()
})
