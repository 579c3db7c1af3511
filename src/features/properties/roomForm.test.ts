import { expect, test } from 'vitest'
import { formToSend, roomFormOf } from './roomForm'

test.each([
  ['computed from the rent is not', { pay_method_y: 2, room_rent: '1500' }, ''],
  ['of a custom amount is', { pay_method_y: -1, room_rent: '1500' }, 800],
  ['without a rent is', { pay_method_y: 1, room_rent: 0 }, 800],
  ['without a pay cycle is', { pay_method_f: '', pay_method_y: 0, room_rent: '1500' }, 800],
])('a stored deposit %s sent', (_, terms, sent) => {
  expect(formToSend(roomFormOf({ ...terms, room_deposit: 800 })).room_deposit).toBe(sent)
})
