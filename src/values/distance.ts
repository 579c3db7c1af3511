import { countOf, type Figure } from './answer'
import { toBig } from './money'

/** The given words followed by "850m" or "1.25km"; empty if the distance is unknown. */
export function distanceText(words: string, metres: unknown) {
  if (!countOf(metres)) return ''
  return words + (countOf(metres) > 1000 ? `${toBig(metres).div(1000).toFixed(2)}km` : `${countOf(metres)}m`)
}

/** A record's coordinates, if it has any. */
export function pointOf({ latitude, longitude }: { latitude?: Figure; longitude?: Figure }) {
  const point = [Number(latitude), Number(longitude)] as const
  return point.every(Boolean) ? point : undefined
}
