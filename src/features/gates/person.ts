import { stateIn, type StateTable } from '@/ui/tone'
import { fillForm, rowsOf, type Code, type Maybe } from '@/values/answer'
import { today, yearsFromToday } from '@/values/date'
import type { Id } from '@/values/id'
import { firstMissing } from '@/values/input'

/** A person who may pass a gate. */
export interface GatePersonRecord {
  id: Id
  /** The person's number on the terminal. */
  person_id?: Maybe<Id>
  person_name?: Maybe<string>
  person_type?: Maybe<Code>
  sex?: Maybe<Code>
  ic_card?: Maybe<string>
  id_card?: Maybe<string>
  birthday?: Maybe<string>
  through_date_from?: Maybe<string>
  through_date_to?: Maybe<string>
  through_moment_from?: Maybe<string>
  through_moment_to?: Maybe<string>
  template_img_url?: Maybe<string[]>
  /** Whether the person was sent to the terminal; see `deliveries`. */
  status?: Maybe<Code>
  fail_msg?: Maybe<string>
}

export const personTypes = [
  { value: 1, label: '访客' },
  { value: 2, label: '陌生人' },
  { value: 4, label: '白名单' },
]

export const sexes = [
  { value: 0, label: '未知' },
  { value: 1, label: '男' },
  { value: 2, label: '女' },
]

const deliveries: StateTable = {
  0: { text: '待审核', tone: 'warning' },
  1: { text: '待下发', tone: 'warning' },
  2: { text: '下发成功', tone: 'success' },
}

export const deliveryOf = ({ status }: GatePersonRecord) =>
  stateIn(deliveries, status) ?? { text: '下发失败', tone: 'danger' as const }

/** The form data of a stored person, or the defaults for a new one. */
export function personForm(person?: GatePersonRecord) {
  const form = {
    person_name: '',
    person_type: 1 as Code,
    sex: 0 as Code,
    id_card: '',
    ic_card: '',
    birthday: '',
    through_date_from: today(),
    through_date_to: yearsFromToday(1),
    through_moment_from: '',
    through_moment_to: '',
  }
  return { ...fillForm(form, person), template_img_url: [...rowsOf(person?.template_img_url)] }
}
export type PersonForm = ReturnType<typeof personForm>

export function checkPerson(form: PersonForm) {
  const isInOrder = form.through_date_to.slice(0, 10) > form.through_date_from.slice(0, 10)
  return firstMissing(
    [form.person_name, '请输入人员姓名'],
    [form.through_moment_from, '请选择通行起始时间'],
    [form.through_moment_to, '请选择通行截止时间'],
    [isInOrder, '通行截止日期必需大于通行起始日期'],
    [form.template_img_url[0], '请上传人员照片'],
  )
}
