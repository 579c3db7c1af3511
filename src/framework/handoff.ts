import { onBeforeUnmount } from 'vue'
import { onShown } from './page'

interface Entry {
  text: string
  /** Set until the page that owns the key has taken the value. */
  fresh: boolean
}
const entries = new Map<string, Entry>()
/** A key for each page that owns it. */
const owned: string[] = []

/** Values that one page leaves for another. They live in memory and die with the app. */
export const handoff = {
  put(key: string, value: unknown) {
    entries.set(key, { text: JSON.stringify(value), fresh: true })
  },
  get<T>(key: string): T | undefined {
    const entry = entries.get(key)
    return entry && (JSON.parse(entry.text) as T)
  },
  remove(key: string) {
    entries.delete(key)
  },
  /** After a reload the page that has opened this one is gone, and would never take the value. */
  isAwaited: (key: string) => owned.includes(key),
}
export const FORM_GONE = '原表单已关闭，请重新填写'

/**
 * For the page that owns a key: it starts empty, and what a sub-page has put there is taken over when this page is
 * shown again. `tell` leaves the present value for the sub-page to start from.
 */
export function useHandoff<T>(key: string, take: (value: T) => void) {
  handoff.remove(key)
  owned.push(key)
  onShown(() => {
    const entry = entries.get(key)
    if (!entry?.fresh) return
    entry.fresh = false
    take(JSON.parse(entry.text) as T)
  })
  onBeforeUnmount(() => {
    handoff.remove(key)
    owned.splice(owned.indexOf(key), 1)
  })

  return {
    preset(value: T) {
      entries.set(key, { text: JSON.stringify(value), fresh: false })
    },
  }
}
