import { expect, it } from 'vitest'
import { cardStates, cardTerm, shownCard } from './icCard'

const now = Date.UTC(2024, 2, 5)

it.each([
  [{ startDate: '0', endDate: '0', createDate: now }, 'permanent', ''],
  [{ startDate: now + 1, createDate: now }, 'permanent', ''],
  [{ startDate: now + 1, endDate: now + 2 }, 'timed', '未生效'],
  [{ startDate: now - 2, endDate: now - 1 }, 'timed', '已失效'],
  [{}, undefined, ''],
])('a card with %j is %s', (times, term, states) => {
  const card = shownCard({ cardId: 1, ...times }, now)
  const texts = cardStates(card).map(({ text }) => text)
  expect([cardTerm(card), texts.join()]).toEqual([term, states])
})
