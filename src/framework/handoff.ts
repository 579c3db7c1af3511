import { onBeforeUnmount } from 'vue'
import { onShown } from './page'

interface Entry {
  text: string
  /** True until the page that waits for the value has received it. */
  isNew: boolean
}
const entries = new Map<string, Entry>()
/** The keys for which open pages wait; a key appears once for each page. */
const awaitedKeys: string[] = []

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
  isAwaited: (key: string) => awaitedKeys.includes(key),
}
export const FORM_CLOSED_MESSAGE = '页面已失效，请返回重新填写'

/**
 * Waits for a value from a sub-page while this page is open: the key starts empty, and `onReceived` gets what the sub-page
 * has put there when this page is shown again. `preset` sets the value that the sub-page starts from.
 */
export function useHandoff<T>(key: string, onReceived: (value: T) => void) {
  handoff.remove(key)
  awaitedKeys.push(key)
  onShown(() => {
    const entry = entries.get(key)
    if (!entry?.isNew) return
    entry.isNew = false
    onReceived(JSON.parse(entry.text) as T)
  })
  onBeforeUnmount(() => {
    handoff.remove(key)
    awaitedKeys.splice(awaitedKeys.indexOf(key), 1)
  })

  return {
    preset(value: T) {
      entries.set(key, { text: JSON.stringify(value), isNew: false })
    },
  }
}
