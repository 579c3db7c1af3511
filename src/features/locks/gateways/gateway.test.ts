import { expect, it } from 'vitest'
import { signalOf } from './gateway'

it.each([
  [-86, '信号弱'],
  [-85, '信号一般'],
  ['-75', '信号一般'],
  [-74, '信号强'],
  [null, undefined],
  ['', undefined],
])('a signal of %j is %s', (rssi, text) => {
  expect(signalOf(rssi)?.text).toBe(text)
})
