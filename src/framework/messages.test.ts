import { expect, test, vi } from 'vitest'
import { messages, toast } from './messages'

test('what is said again shows once, and for its whole time', () => {
  vi.useFakeTimers()
  const shown = () => messages.toasts.map(({ text }) => text)
  toast('请输入姓名')
  toast('已复制')
  vi.advanceTimersByTime(1900)
  toast('请输入姓名')
  expect(shown()).toEqual(['请输入姓名', '已复制'])
  vi.advanceTimersByTime(1900)
  expect(shown()).toEqual(['请输入姓名'])
  vi.advanceTimersByTime(100)
  expect(shown()).toEqual([])
  vi.useRealTimers()
})
