const listeners = new Map<string, Set<(payload: never) => unknown>>()

/** Tells every living page at once that something has changed. */
export function announce(event: string | string[], payload?: unknown) {
  for (const name of [event].flat()) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(payload as never)
  }
}

/** Returns the function that ends the subscription. Pages use `onRefresh`, which does it by itself. */
export function onEvent<T = void>(event: string, listener: (payload: T) => unknown) {
  const all = listeners.get(event) ?? new Set()
  listeners.set(event, all.add(listener))
  return () => void all.delete(listener)
}
