import { expect, test, vi } from 'vitest'
import { emitAppEvent } from '@/framework'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import { usePagedList } from './pagedList'

const LIMIT = 2
/** After this many milliseconds, every response has arrived. */
const SETTLE_TIME = 3000
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** Random steps of a user and of other pages, with responses in any order. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  const delay = () => wait(pick([1, 20, 60, 300]))

  let lastId = 0
  const create = (word: string) => `${word}${++lastId}`
  const records = { a: Array.from({ length: 17 }, () => create('a')), b: ['b', 'b', 'b', 'b'].map(create) }
  let isServiceUp = true
  const refusesEmptyPages = pick([true, false])
  const hasCount = pick([true, false])
  /** Counts more rows than it lists. */
  const overcount = pick([0, 3])
  $https.get = (async (_: string, { word, page }: { word: 'a' | 'b'; page: number }) => {
    await delay()
    const list = records[word].slice((page - 1) * LIMIT, page * LIMIT).map((id) => ({ id }))
    const count = hasCount ? records[word].length + overcount : undefined
    const code =
      !isServiceUp && pick([true, false])
        ? pick([0, 400, 500])
        : list.length || !refusesEmptyPages
          ? 200
          : 400
    await delay()
    return { code, msg: '', data: code === 200 ? { list, count } : null }
  }) as never

  const { result: list } = runOnTestPage(() =>
    usePagedList<{ id: string }, { word: 'a' | 'b' }>(
      () => 'rooms' as Path<'GET'>,
      { word: 'a' },
      { limit: LIMIT, events: ['gateChanged'] },
    ),
  )
  for (let page = pick([1, 6]); page; page--) {
    await vi.advanceTimersByTimeAsync(SETTLE_TIME)
    list.loadMore()
  }
  const shown = () => list.rows.map(({ id }) => id)
  const deleteOnService = (gone: string) => {
    for (const all of Object.values(records)) if (all.includes(gone)) all.splice(all.indexOf(gone), 1)
  }
  async function waitAndCheck(time: number) {
    await vi.advanceTimersByTimeAsync(time)
    const ids = shown()
    const { word } = list.query
    expect(new Set(ids).size, 'no row appears twice').toBe(ids.length)
    expect(ids.join(), "no row is another filter's").not.toContain(word === 'a' ? 'b' : 'a')
    if (time < SETTLE_TIME || list.status === 'failed') return
    expect(ids, 'none is skipped').toEqual(records[word].slice(0, ids.length))
  }

  for (pick of steps) {
    const step = pick([
      'scroll',
      'scroll',
      'scroll',
      'delete',
      'delete',
      'filter',
      'added',
      'edited',
      'outage',
    ])
    if (step === 'scroll') list.loadMore()
    if (step === 'filter') {
      list.query.word = pick(['a', 'b'])
      list.search()
    }
    if (step === 'added') records[list.query.word].unshift(create(list.query.word))
    if (step === 'added' || step === 'edited') {
      const { length } = shown()
      emitAppEvent('gateChanged')
      expect(list.isStale, 'the rows are disabled').toBe(true)
      await waitAndCheck(SETTLE_TIME)
      if (!list.isLikelyEmpty)
        expect(shown().length, 'the list keeps its length').toBeGreaterThanOrEqual(length)
    }
    if (step === 'outage') isServiceUp = !isServiceUp
    const chosen = step === 'delete' && pick(shown())
    if (chosen) {
      await waitAndCheck(pick([1, 40]))
      deleteOnService(chosen)
      await waitAndCheck(pick([1, 40, 200]))
      list.remove(chosen)
      expect(shown(), 'what was deleted is gone').not.toContain(chosen)
    }
    await waitAndCheck(pick([0, 1, 50, SETTLE_TIME]))
  }

  isServiceUp = true
  for (let count = 0; count < 20; count++) {
    await waitAndCheck(SETTLE_TIME)
    list.loadMore()
  }
  await waitAndCheck(SETTLE_TIME)
  const left = records[list.query.word]
  // The page after the last full one is refused, too.
  const endsRefused = refusesEmptyPages && left.length % LIMIT === 0
  expect([shown(), list.status]).toEqual([left, endsRefused ? 'failed' : 'noMore'])
  if (left.length) expect(list.isStale).toBe(false)
}

test('whatever happens, a list ends with all rows in their order', async () => {
  vi.useFakeTimers()
  await checkWalks(210, walk)
})
