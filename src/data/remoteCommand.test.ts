import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toast } from '@/framework'
import { subscribe } from '@/framework/events'
import { messages } from '@/framework/messages'
import type { Path } from '@/services/api'
import { $https, NoResponseError } from '@/services/https'
import { session } from '@/services/session'
import { runOnTestPage } from '@/testing/page'
import { TIMEOUT_TEXT, useMeterCommand, useRemoteCommand } from './remoteCommand'

declare module '@/framework/events' {
  interface Events {
    switched: void
  }
}

const good = (data: unknown) => ({ code: 200, msg: '已发送', data })
const command = { start: async () => good({ request_id: 'r1' }), result: 'result' as Path<'GET'> }
const toasts = () => messages.toasts.map(({ text }) => text)

/** Answers the polls in this order; the last answer stays. */
function pollsAnswer(...answers: (object | 'lost' | 'never')[]) {
  return vi.spyOn($https, 'get').mockImplementation(() => {
    const answer = answers.length > 1 ? answers.shift() : answers[0]
    if (answer === 'never') return new Promise(() => {})
    return answer === 'lost' ? Promise.reject(new NoResponseError()) : Promise.resolve(answer as never)
  })
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.runAllTimers()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test.each([
  ['done', [good({ status: '0' }), 'lost', good(null), good({ status: '1' })]],
  ['failed', [good({ status: 2 })]],
  ['dropped', [good({ status: 'unknown' })]],
  ['pollRefused', [{ code: 400, msg: '无权限' }]],
  ['timeout', [good({ status: 0 })]],
  ['timeout', ['never']],
] as const)(
  'after a command has ended as %s, the loading indicator is gone and polling has stopped',
  async (status, answers) => {
    const polls = pollsAnswer(...answers)
    const outcome = runOnTestPage(useRemoteCommand).result.run(command)
    await vi.advanceTimersByTimeAsync(60_000)
    expect([(await outcome).status, messages.nonBlockingMask.value]).toEqual([status, undefined])
    polls.mockClear()
    await vi.advanceTimersByTimeAsync(10_000)
    expect(polls).not.toHaveBeenCalled()
  },
)

test.each([
  ['done', 1, false],
  ['failed', 2, false],
  ['timeout', 0, true],
])(
  'after a command has ended as %s, the user is asked before a repetition only if its outcome is unknown',
  async (_, status, isAsked) => {
    localStorage.clear()
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify(good({ request_id: 'r1' }))))
    pollsAnswer(good({ status }))
    const { run } = runOnTestPage(useRemoteCommand).result
    const start = () => $https.post('refund' as Path<'POST'>)
    const running = run({ ...command, start })
    await vi.advanceTimersByTimeAsync(60_000)
    await running
    run({ ...command, start })
    await vi.advanceTimersByTimeAsync(0)
    expect(!!messages.question.value).toBe(isAsked)
    messages.question.value?.answer(false)
    vi.unstubAllGlobals()
  },
)

test('a second command is ignored while one runs, and a toast does not hide its loading indicator', async () => {
  pollsAnswer(good({ status: 0 }))
  const { run } = runOnTestPage(useMeterCommand).result
  const start = vi.fn(command.start)
  run({ ...command, start })
  run({ ...command, start })
  toast('别处的消息')
  expect([start.mock.calls.length, messages.nonBlockingMask.value]).toEqual([1, 'loading'])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(toasts()).toEqual([TIMEOUT_TEXT])
})

test("a meter's command goes on after its page has closed, without calling `onSuccess`", async () => {
  pollsAnswer(good({ status: 0 }), good({ status: 1, msg: '合闸成功' }))
  const { result, close } = runOnTestPage(useMeterCommand)
  const [onSuccess, heard] = [vi.fn(), vi.fn()]
  const stop = subscribe('switched', heard)
  result.run({ ...command, onSuccess, events: ['switched'] })
  close()
  expect(messages.nonBlockingMask.value).toBeUndefined()
  await vi.advanceTimersByTimeAsync(3000)
  expect([toasts(), heard.mock.calls.length, onSuccess.mock.calls.length]).toEqual([['合闸成功'], 1, 0])
  stop()
})

test.each([
  ['is shown without a name while its page is open', 'next', false, ['合闸成功']],
  ['names the meter after its page has closed', 'first', true, ['客厅电表：合闸成功']],
  ['is not shown to the next user', 'next', true, []],
])("a meter's result %s", async (_, tokenThen, closes, shown) => {
  pollsAnswer(good({ status: 1, msg: '合闸成功' }))
  const { result, close } = runOnTestPage(() => {
    session.start('first', undefined)
    return useMeterCommand(() => '客厅电表')
  })
  result.run(command)
  if (closes) close()
  session.start(tokenThen, undefined)
  await vi.advanceTimersByTimeAsync(100)
  expect(toasts()).toEqual(shown)
})

test('a command with `stopOnClose` stops polling when its page closes', async () => {
  const polls = pollsAnswer(good({ status: 0 }))
  const { result, close } = runOnTestPage(useRemoteCommand)
  const outcome = result.run({ ...command, stopOnClose: true })
  await vi.advanceTimersByTimeAsync(100)
  close()
  await vi.advanceTimersByTimeAsync(5000)
  expect([(await outcome).status, polls.mock.calls.length]).toEqual(['dropped', 1])
})

test('a result in the reply to the start request is used without polling', async () => {
  const polls = pollsAnswer('never')
  const onSuccess = vi.fn()
  const start = async () => good({ status: 1, data: { read_num: '12.5' } })
  await runOnTestPage(useMeterCommand).result.run({ ...command, start, mayBeImmediate: true, onSuccess })
  expect([onSuccess.mock.calls, polls.mock.calls]).toEqual([[[{ read_num: '12.5' }]], []])
})
