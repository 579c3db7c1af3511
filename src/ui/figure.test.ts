import { beforeEach, expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { messages } from '@/framework/messages'
import { mountTestPage } from '@/testing/page'
import NumberField from './form/NumberField.vue'

beforeEach(() => void messages.toasts.splice(0))

/** The field after these inputs; `|` marks the caret. */
async function typeInto(kind: { integer?: boolean; signed?: boolean }, ...texts: string[]) {
  const value = ref('')
  const { root } = mountTestPage(() =>
    h(NumberField, {
      ...kind,
      modelValue: value.value,
      'onUpdate:modelValue': (figure) => (value.value = figure),
    }),
  )
  const input = root.querySelector('input')!
  input.focus()
  for (const text of texts) {
    input.value = text.replace('|', '')
    input.setSelectionRange(text.indexOf('|'), text.indexOf('|'))
    input.dispatchEvent(new Event('input'))
    await nextTick()
  }
  return input
}

test.each([
  ['a typed comma', ['12345|', '12,|345'], '12.345'],
  ['a pasted comma', ['1,500|'], '1500'],
  ['a second point', ['12.5|', '1.|2.5'], '12.5'],
  ['a comma as second point', ['12.5|', '1,|2.5'], '12.5'],
  ['a letter', ['12|', '1a|2'], '12'],
  ['a pasted text that is no number', ['350|', '三百八十元|'], ''],
])('%s in an amount', async (_, texts, expected) => {
  expect((await typeInto({}, ...texts)).value).toBe(expected)
})

test.each([
  ['.', '1500.|', '1500.|.', '1500.|'],
  ['．', '12.50|', '12．|.50', '12.|50'],
])('"%s" typed before the present point moves over it without a message', async (_, typed, key, expected) => {
  const { value, selectionStart } = await typeInto({}, typed, key)
  expect(`${value.slice(0, selectionStart!)}|${value.slice(selectionStart!)}`).toBe(expected)
  expect(messages.toasts).toEqual([])
})

test('a point after a typed comma is refused with a message', async () => {
  const { value } = await typeInto({}, '1|', '1,|', '1.234|', '1.234.|')
  expect(value).toBe('1.234')
  expect(messages.toasts).toMatchObject([{ text: '请输入正确的数字' }])
})

test.each([
  ['a decimal', ['12|', '12.|', '12.5|'], '12.'],
  ['a second point', ['312|', '312.|', '3.|12.'], '312.'],
  ['a point between its digits', ['312|', '3.|12'], '312'],
  ['a point that is deleted again', ['12|', '12.|', '12|', '123|'], '123'],
  ['a single point that is deleted again', ['.|', '|'], ''],
])('%s in a whole number', async (_, texts, expected) => {
  expect((await typeInto({ integer: true }, ...texts)).value).toBe(expected)
})

test.each([
  ['-1500|', '-1500'],
  ['—1500|', '-1500'],
  ['1500-|', '-1500'],
  ['￥-1,500.00|', '-1500.00'],
  ['1500|', '1500'],
])('%s in a field that allows negative amounts', async (text, expected) => {
  expect((await typeInto({ signed: true }, text)).value).toBe(expected)
  expect((await typeInto({}, text)).value, 'elsewhere').toBe(expected.replace('-', ''))
})
