import { expect, test } from 'vitest'
import { merge } from './feature'

test('a name that is given twice is an error', () => {
  expect(() =>
    merge([
      ['room.addRoom', 1],
      ['room.addRoom', 2],
    ]),
  ).toThrow('room.addRoom is given twice')
})
