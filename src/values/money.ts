// Amounts are exact decimals. `toFixed` rounds them half up.
import Big from 'big.js'
import { textOf, type Figure } from './answer'

/** Whether a figure is absent, empty or 0, so that a screen shows a default instead. */
export const isEmptyFigure = (value: unknown) => value == null || value === '' || Number(value) === 0

export function toBig(value: unknown) {
  try {
    return new Big(String(value ?? 0).trim() || 0)
  } catch {
    return new Big(0)
  }
}

/** The number that a field begins with, if any. */
export function numberOf(value: unknown) {
  if (typeof value === 'number') return toBig(value)
  const digits = /^\s*(-?(?:\d+\.?\d*|\.\d+))/.exec(textOf(value))?.[1]
  return digits ? new Big(digits) : undefined
}

/** A number and nothing else. */
export const isNumber = (value: unknown) => /^\s*-?(\d+\.?\d*|\.\d+)\s*$/.test(textOf(value))

/** Commas of a text that was pasted, such as "￥1,234.50". */
const THOUSANDS = /^\D*[1-9]\d{0,2}(,\d{3})+(?![\d,])/

/** Words without a digit, or a number in larger units, such as "1.8万", "1.8（万元）" or "1.8w". */
const NO_PLAIN_NUMBER = /^[^\d.]*\p{L}[^\d.]*$|[百佰千仟万萬亿億]|\d\s*[wk](?![a-z])/iu

/**
 * Cleans up a typed number: plain digits and at most one point, whichever characters the keyboard uses. A whole number
 * keeps the point, too, so that the decimals are not added to the digits before it. Undefined if the text is no plain
 * number, or more than one.
 */
export function typedFigure(text: string, isWhole = false) {
  const plain = text
    // Invisible marks come with pasted text.
    .replace(/\p{Cf}/gu, '')
    .replace(/[．，０-９]/g, (sign) => sign.normalize('NFKC'))
    .replace(THOUSANDS, (whole) => whole.replace(/,/g, ''))
    .replace(/[,。]/g, '.')
  if (NO_PLAIN_NUMBER.test(plain)) return
  const [, figure] = /^[^\d.]*(\d*\.?\d*)\D*$/.exec(plain) ?? []
  return isWhole ? figure?.replace(/\..*/, '.') : figure
}

/** A typed figure without a point at either end; empty if it has no digit. */
export const tidyFigure = (text: string) =>
  /\d/.test(text) ? text.replace(/\.$/, '').replace(/^-?(?=\.)/, '$&0') : ''

/** Anything but a number above 0 becomes 0. */
export const atLeastZero = (value: unknown) => (toBig(value).gt(0) ? toBig(value) : new Big(0))

export const isNegative = (value: unknown) => !!numberOf(value)?.lt(0)

export const addUp = (parts: Big[]) => parts.reduce((sum, part) => sum.plus(part), new Big(0))

/** Yuan as the service sends it, in units of 10,000 with two decimals. */
export const toTenThousands = (yuan: unknown) => toBig(yuan).div(10000).toFixed(2)

/** A share in per cent with two decimals; "0.00%" of nothing. */
export function percent(part: unknown, whole: unknown) {
  const all = toBig(whole)
  return `${all.eq(0) ? '0.00' : toBig(part).div(all).times(100).toFixed(2)}%`
}

/** A figure as it came, or its default when there is none. */
export const figure = (value: Figure, fallback = '0') => (isEmptyFigure(value) ? fallback : String(value))
