import type { Group, Handlers, Upload } from './call'
import type { World } from './world'

/** What a feature's folder adds to the stand-in. */
export interface Feature {
  /** The feature's tables, before the seeds fill them. */
  records?: () => Partial<World>
  /**
   * Seeds by step. The steps of all features run in ascending order. A new seed takes the step after the
   * last one, since a lower one would change the ids and random values of all records after it.
   */
  seeds?: Record<number, (world: World) => void>
  /** By endpoint group. Several features may answer keys of one group. */
  handlers?: { [G in Group]?: Handlers<G>[] }
  /** Events outside the app that a test can trigger by name: `POST /api/stand-in/advanceOrders`. */
  externalEvents?: Record<string, (world: World) => void>
  /** Drawings by name: `room-bed` serves /api/files/room-bed-2.svg and is given the 2. */
  pictures?: Record<string, (variant: number) => string>
  /** Returns one of the feature's other files below /api/files/. */
  file?: (name: string) => Upload | undefined
}

/** Merges entries into one map. Throws if a name occurs twice. */
export function merge<T>(entries: (readonly [string, T])[]) {
  const merged = new Map<string, T>()
  for (const [name, value] of entries) {
    if (merged.has(name)) throw new Error(`${name} is given twice`)
    merged.set(name, value)
  }
  return merged
}
