import { expect, test } from 'vitest'
import { codeIn } from './deviceCode'

test.each([
  ['https://x/?code=A1', 'A1'],
  ['https://x/?code=A1&t=2', 'A1&t=2'],
  ['https://x/?code=', ''],
  ['https://x/?no=1', undefined],
  [undefined, undefined],
])('the device code in the scanned text %s', (text, code) => expect(codeIn(text)).toBe(code))
