import { expect, test } from 'vitest'
import { createApp, h, ref } from 'vue'
import IdentifierField from './IdentifierField.vue'
import PhoneField from './PhoneField.vue'

function showField(component: typeof PhoneField | typeof IdentifierField, stored = '') {
  const number = ref(stored)
  const root = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(component, { modelValue: number.value, 'onUpdate:modelValue': (text) => (number.value = text) }),
  ).mount(root)
  return { number, input: root.querySelector('input')! }
}

// `|` marks the caret.
test.each([
  ['138 1234 5678|', '13812345678|'],
  ['138-1234-5678|', '13812345678|'],
  ['\u202D+86 138\u00A01234\u00A05678\u202C|', '13812345678|'],
  ['0086 138 1234 5678|', '13812345678|'],
  ['+86 138 12|34 5678', '13812|345678'],
  ['１３８１２３４５６７８|', '13812345678|'],
  ['021-5555-1234|', '021-5555-1234|'],
  ['138-shop|', '138-shop|'],
])('"%s" in a field for a phone number becomes "%s"', (text, expected) => {
  const { number, input } = showField(PhoneField)
  input.focus()
  input.value = text.replace('|', '')
  input.setSelectionRange(text.indexOf('|'), text.indexOf('|'))
  input.dispatchEvent(new Event('input'))
  expect(number.value).toBe(expected.replace('|', ''))
  expect(input.selectionEnd).toBe(expected.indexOf('|'))
})

test.each([
  ['phone number', PhoneField, '138-1234-5678'],
  ['document number', IdentifierField, '3301 0619 9001 0112 34'],
])('a stored %s stays as it is until the user edits it', (_, component, stored) => {
  const { number, input } = showField(component, stored)
  input.focus()
  input.blur()
  expect(number.value).toBe(stored)
})

test('the number of a document or device is taken without the spaces and marks around and within it', () => {
  const { number, input } = showField(IdentifierField)
  input.value = ' JZ00\u00A01234 ５\u200B'
  input.dispatchEvent(new Event('input'))
  expect(number.value).toBe('JZ0012345')
})
