import { isNothing, type Code, type Figure } from '@/values/answer'
import { firstMissing } from '@/values/input'
import { isSame } from '@/values/option'
import { withoutZero } from './values'

export const ruleTypes = [
  { value: '1', label: '按时长收费' },
  { value: '2', label: '按次收费' },
]

const emptyDurationFields = {
  start_time: '',
  end_time: '',
  bow_block_time: '' as Figure,
  bow_block_charge: '' as Figure,
  interval_time: '' as Figure,
  interval_charge: '' as Figure,
}

export const emptyRule = () => ({
  type: 1 as Code,
  name: '',
  free_enter_time: '' as Figure,
  free_output_time: '' as Figure,
  ...emptyDurationFields,
  day_highest_charge: '' as Figure,
  total_highest_charge: '' as Figure,
  once_charge: '' as Figure,
})

export type ParkingChargeRule = ReturnType<typeof emptyRule>

export const isByDuration = (rule: Partial<ParkingChargeRule>) => isSame(rule.type, 1)
export const isPerStay = (rule: Partial<ParkingChargeRule>) => isSame(rule.type, 2)

/**
 * The values of a stored rule for the form, without those that aren't set. A 0 means "not set" in the two caps, in the
 * fields of the other type and, if the rule has no name, in all fields. Any other 0 is a real value.
 */
export function ruleFrom(stored: Partial<ParkingChargeRule>) {
  const unused = isPerStay(stored) ? Object.keys(emptyDurationFields) : ['once_charge']
  const unsetIfZero = ['type', 'day_highest_charge', 'total_highest_charge', ...unused]
  return withoutZero(stored, ...(isNothing(stored.name) ? Object.keys(stored) : unsetIfZero))
}

export function checkRule(rule: ParkingChargeRule) {
  const missing = firstMissing(
    [rule.name, '请输入收费规则名称'],
    [rule.free_enter_time, '请输入免费停车时长'],
    [rule.free_output_time, '请输入出场时长'],
  )
  if (missing) return missing
  if (isPerStay(rule)) return firstMissing([rule.once_charge, '请输入单次收费金额'])
  if (isByDuration(rule))
    return firstMissing(
      [rule.start_time, '请选择计费开始时间'],
      [rule.end_time, '请选择计费结束时间'],
      [rule.bow_block_time, '请输入首段计费时长'],
      [rule.bow_block_charge, '请输入首段计费金额'],
      [rule.interval_time, '请输入间隔收费时长'],
      [rule.interval_charge, '请输入间隔收费金额'],
    )
}

/** Empties the fields of the other type. The two caps are sent even while they are hidden. */
export const ruleToSend = (rule: ParkingChargeRule): ParkingChargeRule => ({
  ...rule,
  ...(isPerStay(rule) && emptyDurationFields),
  ...(isByDuration(rule) && { once_charge: '' }),
})
