import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { subscribe } from '@/framework/events'
import { messages } from '@/framework/messages'
import { back, openPage, runShownHooks, type RouteName } from '@/framework/stack'
import { $https, NoResponseError, UnknownOutcomeError } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { firstMissing } from '@/values/input'
import { useSubmit } from './submit'
import { useUpload } from './upload'

vi.mock('@/device/images', () => ({
  pickImages: (_limit: number, onChosen: (pictures: Promise<File[]>) => void) =>
    onChosen(new Promise((resolve) => setTimeout(resolve, 500, [new File([], 'a.png')]))),
}))

declare module '@/framework/events' {
  interface Events {
    saved: void
  }
}

const reply = (code: number, msg: string) => Promise.resolve({ code, msg, data: null })
const toasts = () => messages.toasts.map((toast) => toast.text)

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
})

test('the first missing value is reported and nothing is sent; 0 is a value', () => {
  const { result } = runOnTestPage(useSubmit)
  const send = vi.fn()
  result.submit({ check: () => firstMissing([0, 'a'], ['  ', 'b'], ['', 'c']), send })
  expect([toasts(), send.mock.calls.length]).toEqual([['b'], 0])
})

test('a submission waits for uploads, sends once, shows the result, emits its events and runs `onFinished`', async () => {
  const { result, page, close } = runOnTestPage(useSubmit)
  const heard = vi.fn()
  const stop = subscribe('saved', heard)
  const onFinished = vi.fn()
  const send = vi.fn(() => reply(200, '保存成功'))
  let picture = ''
  const upload = new Promise<void>((resolve) => setTimeout(resolve, 500))
  page.pendingInputs.add(upload.then(() => (picture = 'a.jpg')))

  const check = () => firstMissing([picture, '请上传图片'])
  const submission = { check, send, events: ['saved'] as const, onFinished }
  result.submit(submission)
  result.submit(submission)
  await vi.advanceTimersByTimeAsync(400)
  expect([send.mock.calls.length, messages.mask.value]).toEqual([0, 'loading'])
  await vi.advanceTimersByTimeAsync(100)
  expect([send.mock.calls.length, messages.mask.value, toasts()]).toEqual([1, undefined, ['保存成功']])
  expect([heard.mock.calls.length, onFinished.mock.calls.length, result.busy.value]).toEqual([0, 0, true])
  await vi.advanceTimersByTimeAsync(1000)
  expect([heard.mock.calls.length, onFinished.mock.calls.length, result.busy.value]).toEqual([1, 1, false])

  result.submit(submission)
  close()
  await vi.advanceTimersByTimeAsync(1000)
  expect([heard.mock.calls.length, onFinished.mock.calls.length, !!page.submitStatus]).toEqual([2, 1, false])
  stop()
})

test.each([
  ['a refusal', () => reply(400, '名称已存在'), ['名称已存在']],
  ['no answer', () => Promise.reject(new NoResponseError()), []],
])('after %s the mask is gone and the button works again', async (_, send, told) => {
  const { result } = runOnTestPage(useSubmit)
  const onFinished = vi.fn()
  await result.submit({ send, onFinished }).catch((error) => expect(error).toBeInstanceOf(NoResponseError))
  expect([toasts(), messages.mask.value, result.busy.value]).toEqual([told, undefined, false])
  await vi.advanceTimersByTimeAsync(5000)
  expect(onFinished).not.toHaveBeenCalled()
})

test('after a lost response the events are emitted, but `onFinished` does not run', async () => {
  const [heard, onFinished] = [vi.fn(), vi.fn()]
  const stop = subscribe('saved', heard)
  const send = () => Promise.reject(new UnknownOutcomeError())
  await runOnTestPage(useSubmit)
    .result.submit({ send, events: ['saved'], onFinished })
    .catch(NoResponseError.ignore)
  await vi.advanceTimersByTimeAsync(5000)
  expect([heard.mock.calls.length, onFinished.mock.calls.length]).toEqual([1, 0])
  stop()
})

test('a submission waits for a picture that is still made smaller, and stops if its upload is refused', async () => {
  const uploaded: string[] = []
  const { result } = runOnTestPage(() => ({ ...useSubmit(), ...useUpload((src) => uploaded.push(src)) }))
  const send = vi.fn(() => reply(200, `sent with ${uploaded}`))
  const upload = vi.spyOn($https, 'upload')
  upload.mockResolvedValueOnce({ code: 200, msg: '', data: { src: 'a.jpg' } })
  upload.mockResolvedValueOnce({ code: 400, msg: '图片过大', data: null })
  for (const outcome of [['sent with a.jpg'], ['sent with a.jpg', '图片过大']]) {
    result.upload(1)
    result.submit({ send })
    await vi.advanceTimersByTimeAsync(600)
    expect([toasts(), result.running.value, result.busy.value]).toEqual([outcome, 0, false])
  }
})

test('pictures are added in the order in which they were chosen, even if the first upload is slower', async () => {
  const uploaded: string[] = []
  const { result } = runOnTestPage(() => useUpload((src) => uploaded.push(src)))
  const upload = vi.spyOn($https, 'upload')
  for (const [src, time] of [
    ['first.jpg', 2000],
    ['second.jpg', 100],
  ] as const) {
    const answer = { code: 200, msg: '', data: { src } }
    upload.mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, time, answer)))
    result.upload(1)
    await vi.advanceTimersByTimeAsync(600)
  }
  await vi.advanceTimersByTimeAsync(2000)
  expect(uploaded).toEqual(['first.jpg', 'second.jpg'])
})

test('if another page is in front, `onFinished` runs once when the page is shown again', async () => {
  const { result, page } = runOnTestPage(useSubmit)
  const onFinished = vi.fn()
  await result.submit({ send: () => reply(200, '删除成功'), onFinished })
  openPage('test' as string as RouteName)
  runShownHooks(undefined, page)
  await vi.advanceTimersByTimeAsync(1000)
  expect(onFinished).not.toHaveBeenCalled()
  back()
  runShownHooks(page, undefined)
  runShownHooks(page, page)
  expect(onFinished).toHaveBeenCalledOnce()
})
