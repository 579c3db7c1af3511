import { shallowReactive } from 'vue'

/** The part of `localStorage` that the app needs. On a phone it is backed by plugins. */
export interface TextStore {
  getItem(key: string): string | null
  setItem(key: string, text: string): void
  removeItem(key: string): void
}

let store: TextStore
const changes = shallowReactive(new Map<string, number>())
const countChange = (key: string) => changes.set(key, (changes.get(key) ?? 0) + 1)

export function setupStorage(textStore: TextStore) {
  store = textStore
}

/** Persistent values, stored as JSON. Reads are reactive. */
export const storage = {
  get<T>(key: string): T | undefined {
    changes.get(key)
    const text = store.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown) {
    if (value === undefined) return this.remove(key)
    store.setItem(key, JSON.stringify(value))
    countChange(key)
  },
  remove(key: string) {
    store.removeItem(key)
    countChange(key)
  },
}
