// Checks of what the user has entered.

/** Whether a value is absent, only white space, or an empty list. 0 and `false` are values. */
export const isBlank = (value: unknown) => value == null || String(value).trim() === ''

/** The message of the first rule that isn't met: its value is blank, or it is a condition and `false`. */
export function firstMissing(...rules: [value: unknown, message: string][]) {
  return rules.find(([value]) => value === false || isBlank(value))?.[1]
}
