/** The app adds its events here, each with what it carries, so that only these compile. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Events {}
export type EventName = keyof Events & string

const listeners = new Map<string, Set<(payload: never) => unknown>>()

/** Tells every living page at once that something has changed. */
export function emitAppEvent<E extends EventName>(event: E | readonly E[], payload?: Events[E]) {
  for (const name of [event].flat()) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(payload as never)
  }
}

/** Returns the function that ends the subscription. Pages use `onAppEvent`, which does it by itself. */
export function subscribe<E extends EventName>(event: E, listener: (payload: Events[E]) => unknown) {
  const all = listeners.get(event) ?? new Set()
  listeners.set(event, all.add(listener))
  return () => void all.delete(listener)
}
