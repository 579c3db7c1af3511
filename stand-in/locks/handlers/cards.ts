/*
 * Lists and changes the cards of a door lock for either side. The lock is found first, through the
 * side's access, and the card only among that lock's cards.
 */
import { done, findOrRefuse, pageOf, without, type Call } from '../../call'
import { remove } from '../../world'
import { lockOf, onlineLock, readName, readPeriod, requireGateway, type Side } from '../locks'
import type { DoorLock } from '../records'

const cardsAt = ({ world }: Call, { id }: DoorLock) => world.icCards.filter(({ lock_id }) => lock_id === id)
/**
 * A card id that belongs to another lock is refused.
 */
const cardOf = (call: Call, lock: DoorLock) => findOrRefuse(cardsAt(call, lock), call.data.card_id, '卡')

export const cardHandlers = (side: Side) => ({
  icCardList(call: Call) {
    return pageOf(cardsAt(call, lockOf(side, call)), call.data, ({ id, ...card }) => ({
      cardId: id,
      ...without(card, 'lock_id'),
    }))
  },

  icCardRename(call: Call) {
    // Renaming needs no online lock, unlike changing the period or deleting.
    cardOf(call, lockOf(side, call)).cardName = readName(call.data.card_name, '卡名称')
    return done('修改成功')
  },

  changePeriod(call: Call) {
    // The way of changing is checked before the lock is looked up.
    requireGateway(call.data.change_type)
    Object.assign(cardOf(call, onlineLock(side, call)), readPeriod(call.data))
    return done('修改成功')
  },

  icCardDelete(call: Call) {
    requireGateway(call.data.delete_type)
    const card = cardOf(call, onlineLock(side, call))
    remove(call.world.icCards, (one) => one === card)
    return done('删除成功')
  },
})
