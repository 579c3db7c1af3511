import { expect, test } from 'vitest'
import { hasDigest, isUpdateUrl } from './update'

test.each([
  ['https://rent.example/app.apk', true],
  ['https://rent.example:8443/app.apk', true],
  ['https://files.example/app.apk', true],
  ['http://rent.example/app.apk', false],
  ['https://evil.example/app.apk', false],
  ['https://rent.example.evil.example/app.apk', false],
  ['https://rent.example@evil.example/app.apk', false],
  ['file:///sdcard/app.apk', false],
  ['/app.apk', false],
])('a package from %s is allowed: %s', (url, isAllowed) => {
  expect(isUpdateUrl(url, ['rent.example', 'files.example'])).toBe(isAllowed)
})

test('a package is accepted only with its own digest', async () => {
  const file = new Blob(['hello'])
  const digest = '2cf24dba5fb0a30e26e83b2ac5b9e29e1b161e5c1fa7425e73043362938b9824'
  expect(await hasDigest(file, digest)).toBe(true)
  expect(await hasDigest(file, digest.toUpperCase())).toBe(true)
  expect(await hasDigest(file, digest.slice(0, 62))).toBe(false)
  expect(await hasDigest(new Blob(['hello!']), digest)).toBe(false)
})
