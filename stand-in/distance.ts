const radians = (degrees: unknown) => (Number(degrees) * Math.PI) / 180

/** Metres between two points. The earth counts as flat, which is exact enough for short distances. */
export function distance(one: { longitude: string; latitude: string }, other: typeof one) {
  const x = radians(Number(one.longitude) - Number(other.longitude)) * Math.cos(radians(one.latitude))
  const y = radians(Number(one.latitude) - Number(other.latitude))
  return Math.round(Math.hypot(x, y) * 6_371_000)
}
