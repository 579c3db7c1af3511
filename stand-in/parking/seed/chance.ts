import { addDays, today } from '../../dates'
import type { Dice } from '../../dice'

export const plate = (dice: Dice) =>
  `${dice.pick(['浙A', '浙A', '浙A', '浙F', '沪C', '苏E'])}${dice.chance(0.2) ? 'D' : ''}${dice.pick([...'0123456789KMPT'])}${dice.between(1000, 9999)}`

export const mobile = (dice: Dice) => `139${dice.between(10_000_000, 99_999_999)}`

export const daysAgo = (days: number, time = '10:00:00') => `${addDays(today(), -days)} ${time}`
