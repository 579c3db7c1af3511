import type { Group, Handlers, Upload } from './call'
import type { World } from './world'

/** What a feature's folder brings to the stand-in. */
export interface Feature {
  /** Its part of a world before the seeds. */
  records?: () => Partial<World>
  /**
   * Seeds by their step; the steps of all features run in rising order. Ids and dice follow from that order, so a new
   * seed takes a step from 200 on and leaves the portfolio as the tests know it.
   */
  seeds?: Record<number, (world: World) => void>
  /** By endpoint group. Several features may answer keys of one group. */
  handlers?: { [G in Group]?: Handlers<G>[] }
  /** Events outside the app that a test can trigger by name: `POST /api/stand-in/advanceOrders`. */
  externalEvents?: Record<string, (world: World) => void>
  /** Drawings by name: `room-bed` serves /api/files/room-bed-2.svg and is given the 2. */
  pictures?: Record<string, (number: number) => string>
  /** Any other file below /api/files/ that it makes. */
  file?: (name: string) => Upload | undefined
}

/** Merges entries into one object. Throws if a name occurs twice. */
export function merge<T>(entries: (readonly [string, T])[]) {
  const merged = new Map<string, T>()
  for (const [name, value] of entries) {
    if (merged.has(name)) throw new Error(`${name} is given twice`)
    merged.set(name, value)
  }
  return merged
}
