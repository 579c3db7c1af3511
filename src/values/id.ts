/** Ids and codes travel sometimes as numbers, sometimes as text. */
export type Id = string | number
