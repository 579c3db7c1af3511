import type { Maybe } from '@/values/answer'

type Figure = Maybe<string | number>

/** One day of a property's meters: what they counted, and how many could be read. */
export interface DayUsage {
  day: string
  ele_use_num?: Figure
  ele_read_success_num?: Figure
  ele_read_fail_num?: Figure
  water_use_num?: Figure
  water_read_success_num?: Figure
  water_read_fail_num?: Figure
}
