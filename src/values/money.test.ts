import { expect, test } from 'vitest'
import { tidyFigure, typedFigure } from './money'

test.each([
  ['1500。50', '1500.50', '1500'],
  ['１５００．５', '1500.5', '1500'],
  ['1500,50', '1500.50', '1500'],
  ['1500，50', '1500.50', '1500'],
  ['￥1,500', '1500', '1500'],
  ['1,234,567.50', '1234567.50', '1234567'],
  ['1,234,50', undefined, undefined],
  ['2026-12', undefined, undefined],
  ['100..', '100', '100'],
  ['1280.50元。', '1280.50', '1280'],
  ['12.500.50', undefined, undefined],
  ['-50', '50', '50'],
  ['.5', '0.5', ''],
  ['.', '', ''],
  ['1\u200B800\u00A0元', '1800', '1800'],
  ['8 15', undefined, undefined],
  ['１.８万', undefined, undefined],
  ['金额(萬元)：1.8', undefined, undefined],
  ['1.8w', undefined, undefined],
  ['一千八百', undefined, undefined],
])('"%s" is typed as %s, and as the whole number %s', (text, decimal, whole) => {
  const typed = [typedFigure(text), typedFigure(text, true)]
  expect(typed.map((figure) => figure && tidyFigure(figure))).toEqual([decimal, whole])
})
