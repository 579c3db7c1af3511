import { countOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { momentText, type Moment } from '../moment'
import { validityStates } from '../validity'

export interface IcCardRecord {
  cardId: Id
  cardNumber?: Maybe<Code>
  cardName?: Maybe<string>
  startDate?: Moment
  endDate?: Moment
  createDate?: Moment
}

/** A card with its times as texts, and the time at which it was loaded. */
export const shownCard = (card: IcCardRecord, loadedAt: number) => ({
  ...card,
  loadedAt,
  startText: momentText(card.startDate),
  endText: momentText(card.endDate),
  createText: momentText(card.createDate),
})
export type ShownCard = ReturnType<typeof shownCard>

/** Whether a card is valid for a limited time; undefined if the record has no times. */
export function cardTerm({ startDate, endDate, createDate }: IcCardRecord) {
  if (countOf(startDate) && countOf(endDate)) return 'timed'
  return countOf(createDate) ? 'permanent' : undefined
}

export const cardStates = (card: ShownCard) =>
  cardTerm(card) === 'timed'
    ? validityStates(card.loadedAt, { from: card.startDate, until: card.endDate })
    : []
