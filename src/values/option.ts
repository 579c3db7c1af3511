/** An entry of a picker or filter, as the service sends it for its own lists. */
export interface Option {
  label: string
  value: string | number
}

/** Ids and codes travel sometimes as numbers, sometimes as text. */
export const isSame = (one: unknown, other: unknown) => String(one) === String(other)

export const findOption = <T extends Pick<Option, 'value'>>(options: readonly T[], value: unknown) =>
  options.find((option) => isSame(option.value, value))

/** The label of a code; empty for one that the options lack. */
export const labelOf = (options: Option[], value: unknown) => findOption(options, value)?.label ?? ''
