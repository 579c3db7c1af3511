import { expect, test } from 'vitest'
import { fitInto } from './images'

test.each([
  [4000, 3000, 2000, 1500],
  [3000, 4000, 1500, 2000],
  [2000, 1200, 2000, 1200],
  [640, 480, 640, 480],
  [9000, 3, 2000, 1],
])('a picture of %i × %i is sent as %i × %i', (width, height, fitWidth, fitHeight) => {
  expect(fitInto(2000, { width, height })).toEqual({ width: fitWidth, height: fitHeight })
})
