import type { TextStore } from '@/framework/storage'
import { isPhone } from './platform'

/** Values that the browser can't store (storage full or disabled) are kept in memory until the page closes. */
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
      refused.delete(key)
      attempt(() => localStorage.setItem(key, text))
      if (this.getItem(key) === text) return
      // Otherwise the old value would reappear when the page is opened again.
      this.removeItem(key)
      refused.set(key, text)
    },
    removeItem(key) {
      refused.delete(key)
      attempt(() => localStorage.removeItem(key))
    },
  }
}

/**
 * The app's key-value store: loaded once, then written in order. Secret keys are kept in the phone's secure storage.
 */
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
  // iOS keeps secure storage when the app is deleted. Without other keys this is a new installation, so the old secrets
  // are removed.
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
