import { expect, test } from 'vitest'
import { distanceText } from './station'

test.each([
  [1000, '距离1000m'],
  ['1234', '距离1.23km'],
  [2500, '距离2.50km'],
  ['0', ''],
  [null, ''],
])('%s metres read "%s"', (metres, text) => expect(distanceText(metres)).toBe(text))
