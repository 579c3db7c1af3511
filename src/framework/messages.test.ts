import { expect, test, vi } from 'vitest'
import { messages, toast } from './messages'

const shown = () => messages.toasts.map(({ text }) => text)

test('a repeated toast is shown once, and its time starts again', () => {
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

test('a toast stays until the user has come back to the app', () => {
  vi.useFakeTimers()
  toast('正在关锁')
  vi.advanceTimersByTime(1500)
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true)
  document.dispatchEvent(new Event('visibilitychange'))
  toast('网关离线')
  vi.advanceTimersByTime(5000)
  hidden.mockRestore()
  document.dispatchEvent(new Event('visibilitychange'))
  vi.advanceTimersByTime(1900)
  expect(shown()).toEqual(['正在关锁', '网关离线'])
  vi.advanceTimersByTime(100)
  expect(shown()).toEqual([])
  vi.useRealTimers()
})

test('after a touch, the next toast replaces those from before', () => {
  toast('请输入房间号')
  dispatchEvent(new Event('pointerdown'))
  toast('添加成功')
  toast('请核对')
  expect(shown()).toEqual(['添加成功', '请核对'])
})
