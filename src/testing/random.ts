import fc from 'fast-check'
import { vi } from 'vitest'
import { closeTestPages } from './page'

/** Returns a random element. */
export type RandomPick = <T>(list: T[]) => T

/** fast-check prints the function as the list of what it has picked. */
function createPick(seed: number): RandomPick {
  const picked: unknown[] = []
  let random = seed
  function pick<T>(list: T[]) {
    random = (random * 48271) % 2147483647
    const value = list[random % list.length]!
    picked.push(value)
    return value
  }
  return Object.assign(pick, {
    [fc.cloneMethod]: () => createPick(seed),
    [fc.toStringMethod]: () => fc.stringify(picked),
  })
}

/**
 * Runs a test with random steps, the same ones each time. After a failure, fast-check looks for the fewest steps that
 * still fail. Each step has its own `pick`, so that it stays the same when others are left out. `for (pick of steps)`
 * also gives it to the functions that the test has defined before.
 */
export function checkWalks(numRuns: number, walk: (pick: RandomPick, steps: RandomPick[]) => Promise<void>) {
  const pick = fc.noShrink(fc.noBias(fc.nat())).map(createPick)
  const steps = fc.array(pick, { maxLength: 30, size: 'max' })
  const property = fc.asyncProperty(pick, steps, walk).afterEach(() => {
    closeTestPages()
    vi.clearAllTimers()
  })
  return fc.assert(property, { seed: 6, numRuns })
}
