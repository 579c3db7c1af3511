// The times of passcodes, cards and a lock's clock are milliseconds since 1970, shown in the service's time zone.
import type { Maybe } from '@/values/answer'
import { formatDate, onServiceClock } from '@/values/date'

export type Moment = Maybe<number | string>

export const HOUR = 3_600_000

/** Shown instead of a missing time: in a list, and on a record's own page. */
export const NO_TIME = '00:00:00'
export const NO_DATE = '00-00-00 00:00'

/** Empty if there is no time. */
export const momentText = (moment: Moment, format = 'yyyy-MM-dd HH:mm') =>
  Number(moment) > 0 ? formatDate(format, onServiceClock(Number(moment))) : ''
