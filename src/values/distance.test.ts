import { expect, test } from 'vitest'
import { distanceText } from './distance'

test.each([
  ['850', '距离850m'],
  [1000, '距离1000m'],
  ['1234', '距离1.23km'],
  [2500, '距离2.50km'],
  ['0', ''],
  [0, ''],
  [null, ''],
  [undefined, ''],
])('%s metres read "%s"', (metres, text) => expect(distanceText('距离', metres)).toBe(text))
