import { fillForm, recordOf, rowsOf, textOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isBlank } from '@/values/input'
import { isNegative, isNumber } from '@/values/money'
import { isSame } from '@/values/option'

/** `price` yuan buy `time` hours. */
interface Step {
  price: Figure
  time: Figure
}

export interface ChargingFeeRule {
  id: Id
  name?: Maybe<string>
  /** "1" by time, "2" by power, "3" by energy. */
  charge_type?: Maybe<Code>
  customize?: Maybe<Step[]>
  electric?: Maybe<Partial<Record<'price' | 'service_fee' | 'service_fee_max', Figure>>>
  /** The tiers: amounts that a driver can choose to pay. */
  view?: Maybe<{ param: Figure }[]>
  power?: Maybe<unknown[]>
  minimum_money?: Figure
  remark?: Maybe<string>
  add_time?: Maybe<string>
}

export const MAX_STEPS = 6

const typeWords: Record<string, string> = { 1: '按时间', 2: '按功率', 3: '按电量' }
export const typeText = ({ charge_type }: ChargingFeeRule) => `${typeWords[textOf(charge_type)] ?? ''}收费`

export const blankStep = (): Step => ({ price: '', time: '' })
const defaultSteps = () => [1, 2, 3].map((price): Step => ({ price, time: price * 2 }))
const defaultTiers = () => ['1', '2', '3', '4', '5', '6'].map((param): { param: Figure } => ({ param }))

const copiesOr = <T>(rows: Maybe<T[]>, fallback: T[]) =>
  rowsOf(rows).length ? rowsOf(rows).map((row) => ({ ...row })) : fallback

/**
 * The form data of a stored rule, or the defaults for a new one. A stored rule that charges by time but has no steps gets
 * a blank one. With the default steps, a user who only renames the rule would also save prices that nobody has chosen.
 */
export function ruleForm(rule?: ChargingFeeRule) {
  const fields = fillForm({ name: '', charge_type: '1' as Code, remark: '' }, rule)
  return {
    ...fields,
    steps: copiesOr(rule?.customize, rule && isSame(fields.charge_type, 1) ? [blankStep()] : defaultSteps()),
    energy: fillForm(
      { price: '' as Figure, service_fee: '' as Figure, service_fee_max: '' as Figure },
      rule?.electric,
    ),
    tiers: copiesOr(rule?.view, defaultTiers()),
  }
}
export type RuleForm = ReturnType<typeof ruleForm>

const isNonNegative = (value: unknown) => isNumber(value) && !isNegative(value)

export function checkRule({ name, charge_type, steps, energy }: RuleForm) {
  if (isBlank(name)) return '请输入收费规则名称'
  if (
    isSame(charge_type, 1) &&
    !steps.every(({ price, time }) => isNonNegative(price) && isNonNegative(time))
  )
    return '请填写每个收费标准的金额和时长'
  if (isSame(charge_type, 3) && !isNonNegative(energy.price)) return '请输入电费单价'
}

export function ruleToSend(
  { name, charge_type, remark, steps, energy, tiers }: RuleForm,
  stored?: ChargingFeeRule,
) {
  const terms = {
    1: { customize: steps, electric: {}, view: [] },
    3: { customize: [], electric: energy, view: tiers },
  }[charge_type] ?? {
    // For any other type, the form can only change the tiers.
    customize: rowsOf(stored?.customize),
    electric: recordOf(stored?.electric) ?? {},
    view: isSame(charge_type, 2) ? tiers : rowsOf(stored?.view),
  }
  return {
    name,
    charge_type,
    remark,
    minimum_money: stored?.minimum_money ?? '',
    power: isSame(charge_type, stored?.charge_type) ? rowsOf(stored?.power) : [],
    ...terms,
  }
}
