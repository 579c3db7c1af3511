import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { emitAppEvent } from '@/framework'
import { messages } from '@/framework/messages'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { usePagedList } from './pagedList'

const rows = (...ids: number[]) => ids.map((id) => ({ id }))

/** A list with two rows per page, whose requests the test answers. */
function openList(options?: Parameters<typeof usePagedList>[2]) {
  const asked: {
    sent: Record<string, unknown>
    answer: (code: number, list?: object[], count?: number) => Promise<void>
  }[] = []
  vi.spyOn($https, 'get').mockImplementation(
    (_, sent) =>
      new Promise((resolve) =>
        asked.push({
          sent: sent as Record<string, unknown>,
          async answer(code, list = [], count) {
            resolve({ code, msg: '', data: { list, count } as never })
            await new Promise((done) => setTimeout(done))
          },
        }),
      ),
  )
  const { result, close } = runOnTestPage(() =>
    usePagedList(
      () => 'rooms' as Path<'GET'>,
      { word: 'a' },
      { limit: 2, events: ['gateChanged'], ...options },
    ),
  )
  onTestFinished(close)
  return { list: result, asked, close }
}

test('later pages are appended with the filters of page 1, one at a time', async () => {
  const { list, asked } = openList()
  list.loadMore()
  expect(asked.length).toBe(1)
  await asked[0]!.answer(200, rows(1, 2))
  list.query.word = 'typed, but not searched for'
  list.loadMore()
  list.loadMore()
  expect(asked.length).toBe(2)
  expect(asked[1]!.sent).toEqual({ word: 'a', page: 2, limit: 2 })
  await asked[1]!.answer(200, rows(3))
  expect([list.rows, list.status]).toEqual([rows(1, 2, 3), 'noMore'])
  list.loadMore()
  expect(asked.length).toBe(2)
})

test('a page that failed is asked for again', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.loadMore()
  await asked[1]!.answer(500)
  expect([list.rows, list.status]).toEqual([rows(1, 2), 'failed'])
  list.loadMore()
  expect(asked[2]!.sent.page).toBe(2)
})

test('if the service refuses empty pages, the rows before them stay, and the last row disappears', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.loadMore()
  await asked[1]!.answer(200, rows(3))
  emitAppEvent('gateChanged')
  await asked[2]!.answer(200, rows(1))
  await asked[3]!.answer(400)
  expect([list.rows, list.status, list.isStale]).toEqual([rows(1), 'noMore', false])
  list.refetch()
  await asked[4]!.answer(400)
  expect([list.rows, list.status], 'nobody has asked for a reload').toEqual([rows(1), 'failed'])
  emitAppEvent('gateChanged')
  // Such as when the page is shown again after the event.
  list.refetch()
  await asked[6]!.answer(400)
  expect([list.rows, list.status]).toEqual([[], 'failed'])
})

test('if the service counts more rows than it lists, and refuses the pages without rows, the others can be used', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2), 9)
  list.loadMore()
  await asked[1]!.answer(200, rows(3), 9)
  emitAppEvent('gateChanged')
  await asked[2]!.answer(200, rows(1, 2), 8)
  await asked[3]!.answer(400)
  expect([list.rows, list.status, list.isStale]).toEqual([rows(1, 2), 'failed', false])
})

test('if a page is refused while it should have rows, the old rows stay until it is refused again', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2), 5)
  list.loadMore()
  await asked[1]!.answer(200, rows(3, 4), 5)
  emitAppEvent('gateChanged')
  await asked[2]!.answer(200, rows(1, 3), 4)
  await asked[3]!.answer(400)
  expect([list.rows, list.status, list.isStale]).toEqual([rows(1, 2, 3, 4), 'failed', true])
  list.loadMore()
  await asked[4]!.answer(200, rows(1, 3), 4)
  await asked[5]!.answer(400)
  expect([list.rows, list.status, list.isStale]).toEqual([rows(1, 3), 'failed', false])
})

test('a refused refresh keeps the rows, also after the next page was refused twice', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2), 4)
  for (const time of [1, 2]) {
    list.loadMore()
    await asked[time]!.answer(400)
  }
  list.refetch()
  await asked[3]!.answer(400)
  expect(list.rows).toEqual(rows(1, 2))
})

test('an event loads nothing before the first search of a manual list', () => {
  const { asked } = openList({ manual: true })
  emitAppEvent(['gateChanged'])
  expect(asked).toEqual([])
})

test('a search that failed starts from page 1 again', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.query.word = 'b'
  list.search()
  await asked[1]!.answer(500)
  list.loadMore()
  expect(asked[2]!.sent).toEqual({ word: 'b', page: 1, limit: 2 })
  await asked[2]!.answer(200, rows(7))
  expect(list.rows).toEqual(rows(7))
})

test('a late response to an earlier request is ignored', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.loadMore()
  list.query.word = 'b'
  list.search()
  await asked[2]!.answer(200, rows(7))
  await asked[1]!.answer(200, rows(3, 4))
  await nextTick()
  expect([list.rows, list.status]).toEqual([rows(7), 'noMore'])
})

test('an event reloads all loaded pages at once, and the next page follows them', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.loadMore()
  await asked[1]!.answer(200, rows(3, 4))
  emitAppEvent('gateChanged')
  expect(asked.slice(2).map(({ sent }) => sent)).toEqual([
    { word: 'a', page: 1, limit: 2 },
    { word: 'a', page: 2, limit: 2 },
  ])
  await asked[2]!.answer(200, rows(1, 3))
  expect([list.rows, list.isStale]).toEqual([rows(1, 2, 3, 4), true])
  await asked[3]!.answer(200, rows(3, 5))
  expect([list.rows, list.isStale, list.status]).toEqual([rows(1, 3, 5), false, 'more'])
  list.loadMore()
  expect(asked[4]!.sent).toEqual({ word: 'a', page: 3, limit: 2 })
})

test('a refresh that failed keeps the rows and says so; a filter that failed shows none', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  messages.toasts.splice(0)
  list.reload()
  await asked[1]!.answer(500)
  expect([list.rows, messages.toasts.length]).toEqual([rows(1, 2), 1])
  list.query.word = 'b'
  list.search()
  await asked[2]!.answer(500)
  expect([list.rows, list.status]).toEqual([[], 'failed'])
})

test('a server without paging is not asked for ever, even after a row was removed', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2, 3))
  list.remove(1)
  while (list.status !== 'noMore' && asked.length < 9) {
    if (list.status === 'more') list.loadMore()
    await asked[asked.length - 1]!.answer(200, rows(2, 3))
  }
  expect([list.rows, list.status]).toEqual([rows(2, 3), 'noMore'])
})

test('rows without an id are told apart by their content', async () => {
  const { list, asked } = openList()
  const log = [{ id: '', time: 1 }, { id: '', time: 2 }, { time: 1 }]
  await asked[0]!.answer(200, log)
  expect(list.rows).toEqual(log)
})

test('a list without anything to show loads its next pages, but not a refused one again and again', async () => {
  const { list, asked } = openList({ loadUntil: () => false })
  await asked[0]!.answer(200, rows(1, 2))
  // Otherwise the page would say meanwhile that there is nothing.
  expect(list.isPending).toBe(true)
  await asked[1]!.answer(400)
  expect([list.status, asked.length]).toEqual(['failed', 2])
})

test('a list no longer looks for something to show after its page has closed', async () => {
  const { asked, close } = openList({ loadUntil: () => false })
  close()
  await asked[0]!.answer(200, rows(1, 2))
  expect(asked.length).toBe(1)
})

test('after all rows were removed, the empty state is not shown while more pages may follow', async () => {
  const { list, asked } = openList()
  await asked[0]!.answer(200, rows(1, 2))
  list.remove([1, 2])
  expect([list.rows, list.isPending]).toEqual([[], true])
  await asked[1]!.answer(200, rows(3))
  expect([list.rows, list.status]).toEqual([rows(3), 'noMore'])
  list.remove(3)
  expect([list.rows, list.isPending]).toEqual([[], false])
})
