import { onBeforeUnmount } from 'vue'
import { onShown } from './page'

/** The values that pages hand to one another, by key (see app/handoffs.ts). */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Handoffs {}
export type HandoffKey = keyof Handoffs & string

interface Entry {
  text: string
  /** True until the page that waits for the value has received it. */
  isNew: boolean
}
const entries = new Map<HandoffKey, Entry>()
/** The keys for which open pages wait; a key appears once for each page. */
const awaitedKeys: HandoffKey[] = []

/** Passes values between pages, in memory only. */
export const handoff = {
  put<K extends HandoffKey>(key: K, value: Handoffs[K]) {
    entries.set(key, { text: JSON.stringify(value), isNew: true })
  },
  get<K extends HandoffKey>(key: K): Handoffs[K] | undefined {
    const entry = entries.get(key)
    return entry && (JSON.parse(entry.text) as Handoffs[K])
  },
  remove(key: HandoffKey) {
    entries.delete(key)
  },
  /** Whether a page that takes the value is open. After a reload there may be none. */
  isAwaited: (key: HandoffKey) => awaitedKeys.includes(key),
}
export const FORM_CLOSED_MESSAGE = '页面已失效，请返回重新填写'

/**
 * Waits for a value from a sub-page while this page is open: the key starts empty, and `onReceived` gets what the sub-page
 * has put there when this page is shown again. `preset` sets the value that the sub-page starts from.
 */
export function useHandoff<K extends HandoffKey>(key: K, onReceived: (value: Handoffs[K]) => void) {
  handoff.remove(key)
  awaitedKeys.push(key)
  onShown(() => {
    const entry = entries.get(key)
    if (!entry?.isNew) return
    entry.isNew = false
    onReceived(JSON.parse(entry.text) as Handoffs[K])
  })
  onBeforeUnmount(() => {
    handoff.remove(key)
    awaitedKeys.splice(awaitedKeys.indexOf(key), 1)
  })

  return {
    preset(value: Handoffs[K]) {
      entries.set(key, { text: JSON.stringify(value), isNew: false })
    },
  }
}
