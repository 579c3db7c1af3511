import { expect, test } from 'vitest'
import { ref } from 'vue'
import { useFigure } from './figure'

/** The field's value after these inputs; `|` marks the caret. */
function typed(kind: Parameters<typeof useFigure>[2], ...texts: string[]) {
  const input = document.body.appendChild(document.createElement('input'))
  input.focus()
  const value = ref('')
  const field = useFigure(
    () => value.value,
    (figure) => (value.value = figure),
    kind,
  )
  for (const text of texts) {
    input.value = text.replace('|', '')
    input.setSelectionRange(text.indexOf('|'), text.indexOf('|'))
    field.value['onUpdate:modelValue'](field.value.formatter(input.value))
  }
  input.remove()
  return field.value.modelValue
}

test.each([
  ['a typed comma', ['12345|', '12,|345'], '12.345'],
  ['a pasted comma', ['1,500|'], '1500'],
  ['a second point', ['12.5|', '1.|2.5'], '12.5'],
  ['a comma as second point', ['12.5|', '1,|2.5'], '12.5'],
  ['a letter', ['12|', '1a|2'], '12'],
  ['a pasted text that is no number', ['350|', '三百八十元|'], ''],
])('%s in an amount', (_, texts, expected) => {
  expect(typed({}, ...texts)).toBe(expected)
})

test.each([
  ['a decimal', ['12|', '12.|', '12.5|'], '12.'],
  ['a second point', ['312|', '312.|', '3.|12.'], '312.'],
  ['a point between its digits', ['312|', '3.|12'], '312'],
  ['a point that is deleted again', ['12|', '12.|', '12|', '123|'], '123'],
  ['a single point that is deleted again', ['.|', '|'], ''],
])('%s in a whole number', (_, texts, expected) => {
  expect(typed({ integer: true }, ...texts)).toBe(expected)
})

test.each([
  ['-1500|', '-1500'],
  ['—1500|', '-1500'],
  ['1500-|', '-1500'],
  ['￥-1,500.00|', '-1500.00'],
  ['1500|', '1500'],
])('%s in a field that allows negative amounts', (text, expected) => {
  expect(typed({ signed: true }, text)).toBe(expected)
  expect(typed({}, text), 'elsewhere').toBe(expected.replace('-', ''))
})
