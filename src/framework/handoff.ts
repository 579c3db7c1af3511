import { onBeforeUnmount } from 'vue'
import { onShown } from './page'

interface Entry {
  text: string
  /** True until the owner has taken the value. */
  isNew: boolean
}
const entries = new Map<string, Entry>()
/** The keys of all open owners; a key appears once for each of them. */
const owned: string[] = []

/** Passes values between pages, in memory only. */
export const handoff = {
  put(key: string, value: unknown) {
    entries.set(key, { text: JSON.stringify(value), isNew: true })
  },
  get<T>(key: string): T | undefined {
    const entry = entries.get(key)
    return entry && (JSON.parse(entry.text) as T)
  },
  remove(key: string) {
    entries.delete(key)
  },
  /** Whether a page that takes the value is open. After a reload there may be none. */
  isAwaited: (key: string) => owned.includes(key),
}
export const FORM_CLOSED_MESSAGE = '页面已失效，请返回重新填写'

/**
 * Owns a key while this page is open: it starts empty, and `onReceived` gets what a sub-page has put there when this page is
 * shown again. `preset` sets the value that the sub-page starts from.
 */
export function useHandoff<T>(key: string, onReceived: (value: T) => void) {
  handoff.remove(key)
  owned.push(key)
  onShown(() => {
    const entry = entries.get(key)
    if (!entry?.isNew) return
    entry.isNew = false
    onReceived(JSON.parse(entry.text) as T)
  })
  onBeforeUnmount(() => {
    handoff.remove(key)
    owned.splice(owned.indexOf(key), 1)
  })

  return {
    preset(value: T) {
      entries.set(key, { text: JSON.stringify(value), isNew: false })
    },
  }
}
