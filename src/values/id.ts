/** A record's id, which the service sends as a number or as text. */
export type Id = string | number
