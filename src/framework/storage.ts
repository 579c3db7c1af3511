import { shallowReactive } from 'vue'

/** What `localStorage` offers; a phone has a store of its own behind the same three operations. */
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

/** Values that outlive the app, as plain JSON under their own keys. What is read while rendering stays up to date. */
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
