import { expect, test } from 'vitest'
import { distanceText } from './branch'

test.each([
  [undefined, ''],
  [0, ''],
  ['850', '距850m'],
  [1000, '距1000m'],
  [1234, '距1.23km'],
])('%s metres read "%s"', (metres, text) => {
  expect(distanceText(metres)).toBe(text)
})
