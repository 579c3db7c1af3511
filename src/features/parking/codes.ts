import { isNothing, type Code, type Maybe } from '@/values/answer'
import { isEmptyFigure } from '@/values/money'

/** An addition to a line: "【…】", or nothing. */
export const bracketed = (value: Maybe<Code>, before = '', after = '') =>
  isNothing(value) ? '' : `【${before}${value}${after}】`

/** A record without those of these fields that are 0, which there stands for none. Its other figures keep their 0. */
export const withoutZero = (record: object, ...fields: string[]) =>
  Object.fromEntries(
    Object.entries(record).filter(([field, value]) => !(fields.includes(field) && isEmptyFigure(value))),
  )

export const DATE_TIME = 'yyyy-MM-dd HH:mm:ss'

/** Of two texts of that form. */
export const checkOrder = (start: string, end: string, message = '结束时间必需大于等于起始时间') =>
  end && start > end ? message : undefined
