import { expect, test, vi } from 'vitest'
import { messages, toast } from './messages'

const shown = () => messages.toasts.map(({ text }) => text)

test('what is said again shows once, and for its whole time', () => {
  vi.useFakeTimers()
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

test('what was said before a touch gives way to what comes of it', () => {
  toast('请输入房间号')
  dispatchEvent(new Event('pointerdown'))
  toast('添加成功')
  toast('请核对')
  expect(shown()).toEqual(['添加成功', '请核对'])
})
