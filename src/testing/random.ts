/** Returns a function that gives random whole numbers below a limit, always the same ones for the same seed. */
export const seededRandom = (seed: number) => (limit: number) => (seed = (seed * 48271) % 2147483647) % limit

/** Returns a function that picks from a list at random. */
export function seededPick(seed: number) {
  const random = seededRandom(seed)
  return <T>(list: T[]) => list[random(list.length)]!
}
