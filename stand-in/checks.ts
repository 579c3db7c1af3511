// Checks of the fields in a request.
import { refuse } from './call'

export const trimmed = (value: unknown) => String(value ?? '').trim()

/** The text of a field that must not be empty, or a refusal. */
export const required = (value: unknown, message: string) => trimmed(value) || refuse(message)

export const isMobile = (text: string) => /^1\d{10}$/.test(text)

export const isIdNumber = (text: string) => /^\d{17}[\dX]$/i.test(text)

export const isDay = (text: string) => /^\d{4}-\d\d-\d\d$/.test(text)

/** A whole number above 0. */
export const isQuantity = (text: string) => /^[1-9]\d*$/.test(text)
