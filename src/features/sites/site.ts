import type { RouteName } from '@/framework'
import type { Path } from '@/services/api'
import type { Figure } from '@/values/answer'

export type Period = 'day' | 'month' | 'year'

/** A parking lot or a charging station: a place that earns money by itself. This says where its income is found. */
export interface SiteIncome {
  /** The name of the site's id, in these requests and in the lists' query. */
  idField: string
  figures: Path<'GET'>
  periods: Record<Period, { tab: string; list: Path<'GET'>; page: RouteName }>
}

/** A row of an income list. It has the one of `day`, `month` and `year` that its list is about. */
export type IncomeRow = { [Field in Period | 'income']?: Figure }
