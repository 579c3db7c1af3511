import { expect, test } from 'vitest'
import type { BillDetail } from './bill'
import { actionsOf } from './billActions'

test.each([
  [{ status: 0 }, 'edit review void', ''],
  [{ status: '1', is_urge: '0' }, 'more postpone urge collect', 'edit void add'],
  [{ status: '5', is_urge: 1 }, 'more postpone collect', 'edit void'],
  [{ status: '5', pending_pay_amount: '-500.00' }, 'more postpone collect', 'edit void'],
  [{ status: '2' }, 'edit sendBack collect', ''],
  [{ status: '3', receipt_status: '2', invoice_status: 1 }, 'add invoice delete', ''],
  [{ status: '4' }, 'add delete', ''],
  [{ status: '9' }, '', ''],
])('a bill with %j has the buttons "%s" and the menu "%s"', (bill, bar, menu) => {
  const actions = actionsOf(bill as BillDetail)
  expect([actions.bar.join(' '), actions.menu.join(' ')]).toEqual([bar, menu])
})
