/** The app's events with their payload types (see app/events.ts). */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Events {}
export type EventName = keyof Events & string

const listeners = new Map<string, Set<(payload: never) => unknown>>()

/** Emits one or more events to all open pages. */
export function emitAppEvent<E extends EventName>(event: E | readonly E[], payload?: Events[E]) {
  for (const name of [event].flat()) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(payload as never)
  }
}

/** Returns the function that unsubscribes. In components use `onAppEvent`, which does so on unmount. */
export function subscribe<E extends EventName>(event: E, listener: (payload: Events[E]) => unknown) {
  const all = listeners.get(event) ?? new Set()
  listeners.set(event, all.add(listener))
  return () => void all.delete(listener)
}
