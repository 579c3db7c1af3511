import { addDays, today } from '../../dates'
import type { SeededRandom } from '../../random'

export const randomPlate = (random: SeededRandom) =>
  `${random.pick(['浙A', '浙A', '浙A', '浙F', '沪C', '苏E'])}${random.chance(0.2) ? 'D' : ''}${random.pick([...'0123456789KMPT'])}${random.between(1000, 9999)}`

export const randomMobile = (random: SeededRandom) => `1390000${random.between(1000, 9999)}`

export const daysAgo = (days: number, time = '10:00:00') => `${addDays(today(), -days)} ${time}`
