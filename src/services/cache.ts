import { storage } from '@/framework/storage'

/** In seconds. */
export const DAY = 24 * 60 * 60

const expiryKey = (key: string) => `${key}:expires`

/** Stored values with an optional lifetime. `storage.get` ignores the lifetime. */
export const $SysCache = {
  put(key: string, value: unknown, seconds?: number) {
    storage.set(key, value)
    if (seconds) storage.set(expiryKey(key), Date.now() + seconds * 1000)
    else storage.remove(expiryKey(key))
  },
  get<T>(key: string): T | false {
    if (Date.now() > (storage.get<number>(expiryKey(key)) ?? Infinity)) this.remove(key)
    return storage.get<T>(key) ?? false
  },
  remove(key: string) {
    storage.remove(key)
    storage.remove(expiryKey(key))
  },
}
