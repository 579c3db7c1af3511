import { expect, test, vi } from 'vitest'
import { done } from './call'
import { withFault, type Fault } from './faults'
import type { World } from './world'

function setUp(fault: Partial<Fault>) {
  const world = { faults: [{ endpoint: 'room.addRoom', ...fault }] } as World
  const handler = vi.fn(async () => done('添加成功'))
  return { handler, request: () => withFault(world, 'room.addRoom', handler) }
}

test.each([
  [{ silent: true }, 0, 'no answer'],
  [{ lost: true }, 1, 'answer lost'],
])('%o gives no answer once, and the handler runs %i times', async (fault, runs, error) => {
  const { handler, request } = setUp(fault)
  await expect(request()).rejects.toBe(error)
  expect(handler).toHaveBeenCalledTimes(runs)
  expect((await request()).msg).toBe('添加成功')
})

test.each([null, '', 0, { list: null }])("%o is sent instead of the handler's answer", async (data) => {
  const { handler, request } = setUp({ data })
  expect(await request()).toEqual({ code: 200, msg: 'success', data })
  expect(handler).not.toHaveBeenCalled()
})
