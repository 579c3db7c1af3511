import { isSame } from '@/values/option'
import { isRefund, type BillDetail } from './bill'

export const actionTexts = {
  more: '更多',
  edit: '编辑账单',
  add: '添加账单',
  review: '审核账单',
  postpone: '延期账单',
  urge: '催收账单',
  collect: '确认收款',
  sendBack: '账单退回',
  receipt: '开收据',
  invoice: '开发票',
  void: '作废账单',
  delete: '删除账单',
}
export type BillAction = keyof typeof actionTexts

const unpaidBar: BillAction[] = ['more', 'postpone', 'urge', 'collect']
const byStatus: Record<string, { bar: BillAction[]; menu?: BillAction[] }> = {
  0: { bar: ['edit', 'review', 'void'] },
  1: { bar: unpaidBar, menu: ['edit', 'void', 'add'] },
  2: { bar: ['edit', 'sendBack', 'collect'] },
  3: { bar: ['add', 'receipt', 'invoice', 'delete'] },
  4: { bar: ['add', 'delete'] },
  5: { bar: unpaidBar, menu: ['edit', 'void'] },
}

/** What a landlord can do with a bill in its current status: buttons in the bar, and entries of the "更多" menu. */
export function actionsOf(bill: BillDetail) {
  const { bar = [], menu = [] } = byStatus[String(bill.status)] ?? {}
  const isNeedless: Partial<Record<BillAction, boolean>> = {
    urge: isSame(bill.is_urge, 1) || isRefund(bill),
    receipt: !isSame(bill.receipt_status, 1),
    invoice: !isSame(bill.invoice_status, 1),
  }
  return { bar: bar.filter((action) => !isNeedless[action]), menu }
}

export const isDestructive = (action: BillAction) => action === 'void' || action === 'delete'
