import { beforeEach, expect, test, vi } from 'vitest'
import { openTextStore } from './store'

/** A plugin with its values, whose first write takes longer than the next ones. */
function fakeStore() {
  const values = new Map<string, string>()
  const writes: string[] = []
  let delay = 20
  async function write(what: string, step: () => void) {
    const wait = delay
    delay = 0
    await new Promise((resolve) => setTimeout(resolve, wait))
    step()
    writes.push(what)
  }
  return {
    values,
    writes,
    keys: async () => ({ keys: [...values.keys()] }),
    get: async ({ key }: { key: string }) => {
      if (!values.has(key)) throw new Error('no such key')
      return { value: values.get(key)! }
    },
    set: ({ key, value }: { key: string; value: string }) =>
      write(`${key}=${value}`, () => values.set(key, value)),
    remove: ({ key }: { key: string }) => write(`-${key}`, () => values.delete(key)),
  }
}

const phone = vi.hoisted(
  () => ({}) as { plain: ReturnType<typeof fakeStore>; safe: ReturnType<typeof fakeStore> },
)
vi.mock('./platform', () => ({ isPhone: true }))
vi.mock('@capacitor/preferences', () => ({
  get Preferences() {
    return phone.plain
  },
}))
vi.mock('capacitor-secure-storage-plugin', () => ({
  get SecureStoragePlugin() {
    return phone.safe
  },
}))

beforeEach(() => {
  phone.plain = fakeStore()
  phone.safe = fakeStore()
})

test('values are read at once, written in order, and found again; secrets only in the protected store', async () => {
  const store = await openTextStore(['app_token'])
  store.setItem('session', 'first')
  store.setItem('session', 'second')
  store.setItem('app_token', 'secret')
  store.setItem('gone', 'x')
  store.removeItem('gone')
  expect([store.getItem('session'), store.getItem('app_token'), store.getItem('gone')]).toEqual([
    'second',
    'secret',
    null,
  ])

  await vi.waitFor(() =>
    expect(phone.plain.writes).toEqual(['session=first', 'session=second', 'gone=x', '-gone']),
  )
  expect(phone.safe.writes).toEqual(['-app_token', 'app_token=secret'])

  const reopened = await openTextStore(['app_token'])
  expect([reopened.getItem('session'), reopened.getItem('app_token')]).toEqual(['second', 'secret'])
})

test('a new installation forgets the secret of an earlier one', async () => {
  phone.safe.values.set('app_token', 'old')
  const store = await openTextStore(['app_token'])
  expect(store.getItem('app_token')).toBeNull()
  await vi.waitFor(() => expect(phone.safe.values.size).toBe(0))
})

test('a write that fails does not hold up the next', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const store = await openTextStore([])
  vi.spyOn(phone.plain, 'set').mockRejectedValueOnce(new Error('full'))
  store.setItem('a', '1')
  store.setItem('b', '2')
  await vi.waitFor(() => expect(phone.plain.values.get('b')).toBe('2'))
})
