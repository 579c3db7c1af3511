import type { TextStore } from '@/framework/storage'
import { isPhone } from './platform'

/** What the browser refuses to store, being full or forbidding it, is kept until the page closes. */
function openBrowserStore(): TextStore {
  const refused = new Map<string, string>()
  function attempt<T>(step: () => T) {
    try {
      return step()
    } catch {
      return undefined
    }
  }
  return {
    getItem: (key) => refused.get(key) ?? attempt(() => localStorage.getItem(key)) ?? null,
    setItem(key, text) {
      // The old value must not come back.
      this.removeItem(key)
      attempt(() => localStorage.setItem(key, text))
      if (this.getItem(key) === null) refused.set(key, text)
    },
    removeItem(key) {
      refused.delete(key)
      attempt(() => localStorage.removeItem(key))
    },
  }
}

/** The place of all stored values: read at once, written in order. Secret ones lie in the phone's protected store. */
export async function openTextStore(secretKeys: string[]): Promise<TextStore> {
  if (!isPhone) return openBrowserStore()

  const [{ Preferences }, { SecureStoragePlugin }] = await Promise.all([
    import('@capacitor/preferences'),
    import('capacitor-secure-storage-plugin'),
  ])
  const storeOf = (key: string) => (secretKeys.includes(key) ? SecureStoragePlugin : Preferences)

  const texts = new Map<string, string>()
  async function read(key: string) {
    const { value } = await storeOf(key).get({ key })
    if (value !== null) texts.set(key, value)
  }

  const { keys } = await Preferences.keys()
  await Promise.all(keys.map(read))
  // An iPhone keeps secrets when the app is removed; a new installation must not find the old ones.
  if (keys.length) await Promise.allSettled(secretKeys.map(read))
  else await Promise.allSettled(secretKeys.map((key) => SecureStoragePlugin.remove({ key })))

  let lastWrite: Promise<unknown> = Promise.resolve()
  const write = (step: () => Promise<unknown>) => (lastWrite = lastWrite.then(step).catch(console.error))

  return {
    getItem: (key) => texts.get(key) ?? null,
    setItem(key, value) {
      texts.set(key, value)
      write(() => storeOf(key).set({ key, value }))
    },
    removeItem(key) {
      if (texts.delete(key)) write(() => storeOf(key).remove({ key }))
    },
  }
}
