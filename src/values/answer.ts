// The service is loose about shapes. A code, id or flag comes as a number or as text; "nothing" comes as a missing
// field, null, "" or []. Screens read such values through these functions (and `isSame`, `figure`).

/** A field that may come as nothing. */
export type Maybe<T> = T | null | undefined

/**
 * A state, kind or flag, or a number that stands for something, such as a device or mobile number. Compare it with
 * `isSame` or `isOn`, or look it up in a table.
 */
export type Code = string | number

/** An amount, price, rate, reading or count, as typed or as received. Show it with `figure`, compute with `toBig`. */
export type Figure = Maybe<string | number>

/** 0 and `false` are values. */
export const isNothing = (value: unknown) =>
  value == null || value === '' || (typeof value === 'object' && !Object.keys(value).length)

/** A nested record, or undefined if it is empty. */
export const recordOf = <T extends object>(value: Maybe<T | '' | never[]>) =>
  value && !isNothing(value) ? (value as T) : undefined

/** The rows of a list, whether they come bare, under `list`, or not at all. */
export function rowsOf<T>(value: Maybe<T[] | { list?: Maybe<T[]> } | ''>): T[] {
  const rows = Array.isArray(value) ? value : value && value.list
  return Array.isArray(rows) ? rows : []
}

/** A flag: `true`, 1 and "1" are on; `false`, 0, "0" and nothing are off. */
export const isOn = (flag: unknown) => flag === 'true' || Number(flag) > 0

/** A count; nothing is 0. */
export const countOf = (value: unknown) => Number(value) || 0

/** A value as text, for a sentence or a form field. */
export const textOf = (value: unknown, fallback = '') => (isNothing(value) ? fallback : String(value))

/** Joins the parts that have a value. */
export const joined = (separator: string, ...parts: unknown[]) =>
  parts.filter((part) => !isNothing(part) && part !== false).join(separator)

/**
 * Copies the values of a loaded record into the fields of a form. They keep their types, so that they are sent back as
 * they came. An empty value leaves the field unchanged.
 */
export function fillForm<F extends object>(form: F, record: Maybe<object>) {
  for (const [field, value] of Object.entries(record ?? {}) as [keyof F, unknown][]) {
    if (field in form && !isNothing(value)) form[field] = value as F[keyof F]
  }
  return form
}
