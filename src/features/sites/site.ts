import type { RouteName } from '@/framework'
import type { Path } from '@/services/api'
import type { Figure } from '@/values/answer'

export type Period = 'day' | 'month' | 'year'

/** The endpoints and pages for the income of a site, which is a parking lot or a charging station. */
export interface SiteIncome {
  /** The name of the site's id in the requests and in the query of the pages. */
  idField: string
  figures: Path<'GET'>
  periods: Record<Period, { tab: string; list: Path<'GET'>; page: RouteName }>
}

/** A row of an income list. Only the field for the list's period is set. */
export type IncomeRow = { [Field in Period | 'income']?: Figure }
