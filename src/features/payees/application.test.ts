import { expect, test } from 'vitest'
import { cardOf, cardToSend, holderOf, isCardComplete, isHolderComplete, newCardFor } from './application'
import { blankCard, blankHolder } from './payee'

const person = {
  id: 1,
  status: 0,
  customer_type: 1,
  remark: '租金',
  name: '王承安',
  cert_type: '01',
  cert_no: 'E123',
  cert_validity_type: 1,
  cert_begin_date: 20200601,
  cert_end_date: '20400601',
  mobile_no: '13800000001',
  reg_name: '不相干',
}

test('a stored account fills only the fields of its type, as text, and an unlimited document has no end date', () => {
  expect(holderOf(person)).toEqual({
    ...blankHolder(),
    customer_type: '1',
    remark: '租金',
    name: '王承安',
    cert_type: '01',
    cert_no: 'E123',
    cert_validity_type: '1',
    cert_begin_date: '20200601',
    mobile_no: '13800000001',
  })
})

test.each([
  [{}, true],
  [{ remark: '  ' }, false],
  [{ cert_validity_type: '0' }, false],
  [{ cert_validity_type: '0', cert_end_date: '20400601' }, true],
  [{ customer_type: '2' }, false],
])('a holder with %o is complete: %s', (changes, expected) => {
  expect(isHolderComplete({ ...holderOf(person), ...changes })).toBe(expected)
})

test("a person's new card starts with their own data, and needs no branch", () => {
  const card = newCardFor(holderOf(person))
  expect(card).toMatchObject({ card_type: '1', card_name: '王承安', cert_no: 'E123', mp: '13800000001' })
  expect(isCardComplete(card)).toBe(false)
  expect(isCardComplete({ ...card, card_no: '62', prov_id: '11', bank_code: '01' })).toBe(true)
})

test('a card is sent without the names on its form, a stored placeholder or a needless end date', () => {
  const form = cardOf({
    ...person,
    card: { bank_name: '示例银行', city_name: '杭州市', branch_name: '请选择开户银行支行' },
  })
  const dated = { ...form, cert_end_date: '20400601' }
  expect(cardToSend(dated)).toEqual({ ...blankCard(), cert_end_date: '20400601' })
  expect(cardToSend({ ...dated, cert_validity_type: '1' })).toEqual({
    ...blankCard(),
    cert_validity_type: '1',
  })
})
