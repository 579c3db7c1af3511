import { isNothing, type Code, type Maybe } from '@/values/answer'
import { isEmptyFigure } from '@/values/money'

/** "【…】" to append to a line, or an empty text. */
export const bracketed = (value: Maybe<Code>, before = '', after = '') =>
  isNothing(value) ? '' : `【${before}${value}${after}】`

/** A copy of the record without those of the given fields that are 0, which means "not set" there. */
export const withoutZero = (record: object, ...fields: string[]) =>
  Object.fromEntries(
    Object.entries(record).filter(([field, value]) => !(fields.includes(field) && isEmptyFigure(value))),
  )

export const DATE_TIME = 'yyyy-MM-dd HH:mm:ss'

/** The error message if two times in the form `DATE_TIME` are in the wrong order. */
export const checkPeriod = (start: string, end: string, message = '结束时间必需大于等于起始时间') =>
  end && start > end ? message : undefined
