// Checks of what the user has entered.

export const isBlank = (value: unknown) => value == null || String(value).trim() === ''

/** The message of the first rule whose value is blank. */
export function firstMissing(...rules: [value: unknown, message: string][]) {
  return rules.find(([value]) => isBlank(value))?.[1]
}
