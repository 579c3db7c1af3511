// The data of the forms that add and edit a lease.
import { fillForm, rowsOf, type Code, type Maybe } from '@/values/answer'
import { formatDate, onServiceClock, today } from '@/values/date'
import type { Id } from '@/values/id'
import { isBlank } from '@/values/input'
import { isEmptyFigure, toBig } from '@/values/money'
import { isSame } from '@/values/option'
import type { ContractRecord } from './contract'
import { certificateTypeIndex, type LesseeForm } from './lessee'
import {
  blankIncrease,
  blankTerms,
  hasIncrease,
  loadedTerms,
  utilities,
  type Terms,
  type Utility,
} from './terms'

/** The last day of a lease that begins today and runs for a year. */
export const endOfOneYearLease = (start = onServiceClock()) =>
  formatDate('yyyy-MM-dd', new Date(start.getFullYear() + 1, start.getMonth(), start.getDate() - 1))

export const blankCompany = () => ({
  company_name: '',
  company_phone: '',
  company_idnumber: '',
  company_idpicture: '',
})
export type Company = ReturnType<typeof blankCompany>

export const blankLease = () => ({
  contract_type: 1 as Code,
  ...blankCompany(),
  lessee_info: [
    { username: '', mobile: '', certificate_type: '', certificate_number: '', certificate_picture: [] },
  ] as LesseeForm[],
  start_date: today(),
  end_date: endOfOneYearLease(),
  ...blankTerms(),
  /** 1: on `next_increase_date`; 2: every `increase_year` years. */
  rent_inc_method: '1' as Code,
  next_increase_date: '',
  out_fee_flag: 1 as Code,
  sign_type: 2 as Code,
  picture: [] as string[],
})
export type LeaseForm = ReturnType<typeof blankLease>

export function leaseFormOf(contract: ContractRecord): LeaseForm {
  const ifMissing = { sign_type: 1, rent_calc_type: '', rent_inc_method: '', start_date: '', end_date: '' }
  const form = loadedTerms<LeaseForm>({ ...blankLease(), ...ifMissing, lessee_info: [] }, contract)
  if (!isSame(form.contract_type, 2)) Object.assign(form, blankCompany())
  if (isEmptyFigure(form.rent_inc_method) && hasIncrease(form)) form.rent_inc_method = 2
  for (const lessee of rowsOf(form.lessee_info)) lessee.certificate_type_xb = certificateTypeIndex(lessee)
  return form
}

/** The terms for a template that is added from the lease. A template can't have an increase on a certain date. */
export const templateTerms = (form: LeaseForm): Terms =>
  fillForm(blankTerms(), isSame(form.rent_inc_method, 1) ? { ...form, ...blankIncrease() } : form)

/** Fills a lease from a bill template. If a scheme of the template can't be chosen, the lease keeps its own. */
export function applyTemplate(
  form: LeaseForm,
  template: object,
  isOffered: (utility: Utility, id: Id) => boolean,
) {
  const terms: Terms = loadedTerms(blankTerms(), template)
  if (isEmptyFigure(terms.rent_calc_type)) terms.rent_calc_type = '1'
  for (const utility of utilities) {
    const { field } = utility
    if (!isOffered(utility, terms[field])) terms[field] = form[field]
  }
  if (hasIncrease(terms)) form.rent_inc_method = 2
  // The lease's own increase on a certain date stays: a template can't have one.
  else if (isSame(form.rent_inc_method, 1)) terms.increase_rate = form.increase_rate
  Object.assign(form, terms)
}

const increaseOf = ({ increase_rate, rent_inc_method, next_increase_date, increase_year }: LeaseForm) =>
  [increase_rate, rent_inc_method, next_increase_date, increase_year].join()

/** Without a date or interval the rent would never increase. */
function checkIncrease({ increase_rate, rent_inc_method, next_increase_date, increase_year }: LeaseForm) {
  if (!toBig(increase_rate).gt(0)) return
  if (isSame(rent_inc_method, 1) && isBlank(next_increase_date)) return '请选择下次涨租日期'
  if (isSame(rent_inc_method, 2) && !toBig(increase_year).gt(0)) return '请输入涨租年限'
}

/** The message of the first thing that is wrong, if any. A lease that was `stored` with half an increase may keep it. */
export function checkLease(
  form: LeaseForm,
  { datesLocked = false, stored = undefined as Maybe<ContractRecord> } = {},
) {
  if (isSame(form.contract_type, 2)) {
    if (isBlank(form.company_name)) return '请完善公司信息'
  } else if (isBlank(form.lessee_info[0]?.username)) return '请完善住户信息'
  if (!datesLocked && form.end_date < form.start_date) return '合同结束日期必需大于等于合同起始日期'
  if (!stored || increaseOf(form) !== increaseOf(leaseFormOf(stored))) return checkIncrease(form)
}

/** A question if the landlord may have overlooked the rent. A lease that was stored without one may stay so. */
export function rentWarning(form: LeaseForm, stored?: ContractRecord) {
  const hasRent = (lease: Pick<ContractRecord, 'room_rent'>) => toBig(lease.room_rent).gt(0)
  if (!hasRent(form) && (!stored || hasRent(stored))) return '合同没有租金，账单的租金将为0元，确定提交吗？'
}
