import { afterEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { emitAppEvent } from '@/framework'
import { messages } from '@/framework/messages'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { useRecord, useRows } from './record'

const path = () => 'room' as Path<'GET'>
const good = (data: unknown) => ({ code: 200, msg: '', data })
const refused = { code: 400, msg: '无权查看', data: null }
function serviceAnswers(...answers: object[]) {
  return vi.spyOn($https, 'get').mockImplementation(async () => answers.shift() as never)
}
afterEach(() => {
  vi.restoreAllMocks()
  messages.toasts.splice(0)
})

test('if a reload fails, the record stays and the error is shown; for another period the old record is removed', async () => {
  serviceAnswers(good({ sum: 1 }), refused, refused)
  let month = 1
  const { result } = runOnTestPage(() => useRecord(path, { manual: true, query: () => ({ month }) }))
  await result.reload()
  await result.reload()
  expect([result.data, messages.toasts[0]?.text]).toEqual([{ sum: 1 }, '无权查看'])
  month = 2
  await result.reload()
  expect([result.data, result.status, result.message]).toEqual([undefined, 'failed', '无权查看'])
})

test('a response that arrives after the page has closed is ignored', async () => {
  serviceAnswers(good({ id: 1 }))
  const onLoaded = vi.fn()
  const { result, close } = runOnTestPage(() => useRecord(path, { manual: true, onLoaded }))
  const loading = result.reload()
  close()
  expect([await loading, onLoaded.mock.calls.length]).toEqual([false, 0])
})

test('a removed row does not come back with an older response', async () => {
  serviceAnswers(good([{ id: 1 }, { id: 2 }]), good([{ id: 1 }, { id: 2 }]), good([{ id: 2 }]))
  const { result } = runOnTestPage(() => useRows<{ id: number }>(path, { manual: true }))
  await result.reload()
  const before = result.reload()
  result.remove(1)
  await before
  expect(result.data).toEqual([{ id: 2 }])
})

test('if the reload after a deletion fails, no message is shown', async () => {
  serviceAnswers(good([{ id: 1 }, { id: 2 }]), { ...refused, code: 500 })
  const { result } = runOnTestPage(() => useRows<{ id: number }>(path, { manual: true }))
  await result.reload()
  result.remove(1)
  await vi.waitFor(() => expect(result.status).toBe('failed'))
  expect([result.data, messages.toasts.length]).toEqual([[{ id: 2 }], 0])
})

test.each([
  ['closes, does not load what it has deleted', true, 1],
  ['stays, loads it after that', false, 2],
])('a page that is finishing and %s', async (_, closes, requests) => {
  const get = serviceAnswers(good({ id: 1 }), good({ id: 1 }))
  const { result, page, close } = runOnTestPage(() => useRecord(path, { events: ['roomChanged'] }))
  await vi.waitFor(() => expect(result.status).toBe('ready'))
  page.submitStatus = 'succeeded'
  emitAppEvent('roomChanged')
  await nextTick()
  expect([get.mock.calls.length, result.isStale]).toEqual([1, false])
  page.submitStatus = undefined
  if (closes) close()
  await nextTick()
  expect(get).toHaveBeenCalledTimes(requests)
  if (!closes) close()
})

test('the reload after a change that got no response leaves the message about it alone', async () => {
  const get = serviceAnswers(good({ id: 1 }), refused, refused)
  const { result } = runOnTestPage(() => useRecord(path, { events: ['roomChanged'] }))
  await vi.waitFor(() => expect(result.status).toBe('ready'))
  emitAppEvent(['mutationFailed', 'roomChanged'])
  await vi.waitFor(() => expect(result.status).toBe('failed'))
  expect([get.mock.calls.length, messages.toasts.length]).toEqual([3, 0])
})

test('if `onLoaded` throws, the load has failed', async () => {
  serviceAnswers(good({ picture: null }))
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const onLoaded = (room: { picture: string[] }) => [...room.picture]
  const { result } = runOnTestPage(() => useRecord(path, { manual: true, onLoaded }))
  expect([await result.reload(), result.data, result.status]).toEqual([false, undefined, 'failed'])
})

test.each([[null], [''], [[]]])(
  'for %j, `useRecord` has no data unless `emptyValue` is given, and `useRows` has an empty list',
  async (data) => {
    serviceAnswers(good(data), good(data), good(data))
    const manual = true
    const { result } = runOnTestPage(() => [
      useRecord(path, { manual }),
      useRecord(path, { manual, emptyValue: { sum: 0 } }),
      useRows(path, { manual }),
    ])
    for (const one of result) await one.reload()
    expect(result.map((one) => one.data)).toEqual([undefined, { sum: 0 }, []])
  },
)

test.each([
  [
    'loads pages until one is shorter than the limit',
    [good({ list: [1, 2] }), good({ list: [3] })],
    [1, 2, 3],
  ],
  [
    'goes on after a short page if `count` promises more rows',
    [good({ list: [1], count: 2 }), good({ list: [2], count: 2 })],
    [1, 2],
  ],
  ['stops if the service repeats a page', [good([1, 2]), good([1, 2])], [1, 2]],
  ['ends before a refused page, which may be empty', [good({ list: [1, 2] }), refused], [1, 2]],
  [
    'ends after a short page if the next one is refused twice',
    [good({ list: [1], count: 3 }), refused, refused],
    [1],
  ],
  [
    'goes on after a short page if the next one is refused only once',
    [good({ list: [1], count: 2 }), refused, good({ list: [2], count: 2 })],
    [1, 2],
  ],
  ['fails if a refused page has rows', [good({ list: [1, 2], count: 3 }), refused], undefined],
  ['fails if a page gets no response', [good({ list: [1, 2] }), { code: 0 }], undefined],
])('`useRows` %s', async (_, answers, rows) => {
  serviceAnswers(...answers)
  const { result } = runOnTestPage(() => useRows(path, { manual: true, limit: 2 }))
  await result.reload()
  expect(result.data).toEqual(rows)
})

test('a list that is refused may be empty now, so its rows disappear, but only if somebody has asked for a reload', async () => {
  serviceAnswers(good([{ id: 1 }, { id: 2 }]), refused, refused, refused)
  const { result } = runOnTestPage(() => useRows(path, { manual: true }))
  await result.reload()
  emitAppEvent('mutationFailed')
  await vi.waitFor(() => expect(result.status).toBe('failed'))
  await result.refetch()
  expect(result.data).toHaveLength(2)
  await result.reload()
  expect([result.data, result.status]).toEqual([undefined, 'failed'])
})

test('data with an `emptyValue` can be skipped if it was refused, but not without a response', async () => {
  const { result } = runOnTestPage(() => [
    useRecord<object>(path, { manual: true, emptyValue: {} }),
    useRows(path, { manual: true, emptyValue: [] }),
  ])
  for (const [index, one] of result.entries()) {
    serviceAnswers({ code: 0 }, refused, refused, good([{ id: 1 }]))
    await one.reload()
    expect(one.skip).toBeUndefined()
    await one.reload()
    expect([one.status, one.data]).toEqual(['failed', undefined])
    await one.skip!()
    expect([one.status, one.data]).toEqual(['ready', [{}, []][index]])
    await one.reload()
    expect([one.status, messages.toasts.length], 'it stays skipped').toEqual(['ready', 0])
    await one.reload()
    expect([one.data, one.skip]).toEqual([[{ id: 1 }], undefined])
  }
})
