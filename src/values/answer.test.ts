import { expect, test } from 'vitest'
import { fillForm, isOn, joined, recordOf, rowsOf, textOf } from './answer'

test.each([[undefined], [null], [''], [[]], [{}]])('%j is nothing, whatever was expected', (value) => {
  const none = value as never
  expect([recordOf(none), rowsOf(none), isOn(none), textOf(none, '无')]).toEqual([undefined, [], false, '无'])
})

test('0 is a value, but as a flag it is off', () => {
  expect([textOf(0, '无'), joined('-', 0, null, '', 'a')]).toEqual(['0', '0-a'])
  expect([0, '0', false, 1, '1', true].map(isOn)).toEqual([false, false, false, true, true, true])
})

test('a form takes only its own fields, in their original type, and skips empty values', () => {
  const form = { name: '', rent: '', floor: '1', picture: [] as string[] }
  const filled = fillForm(form, { id: 7, name: 'A101', rent: 0, floor: null, picture: '' })
  expect(filled).toEqual({ name: 'A101', rent: 0, floor: '1', picture: [] })
})
