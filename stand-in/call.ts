import type { endpoints } from '../src/services/endpoints'
import type { World } from './world'

export interface Upload {
  type: string
  bytes: Buffer
}

/** The fields of a request, which its handler has to check. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Fields = Record<string, any>

/** One request, as a handler sees it. */
export interface Call {
  world: World
  /** The id at the end of the path, and the second one where a path has two. */
  id: string
  secondId: string
  /** The fields of the query and of the body. */
  data: Fields
  file?: Upload
}

export interface Answer {
  code: number
  msg: string
  data: unknown
}

type Table = typeof endpoints
export type Group = keyof Table
/** Handlers by group and key of the endpoint table. A handler returns the answer's `data`, or a whole answer. */
export type Handlers<G extends Group> = { [K in keyof Table[G]]?: (call: Call) => unknown }

export class Refusal extends Error {
  constructor(
    message: string,
    readonly code = 400,
  ) {
    super(message)
  }
}

/** Ends the request with a refusal that the app shows. */
export function refuse(message: string, code?: number): never {
  throw new Refusal(message, code)
}

/** An answer whose message the app shows, such as 保存成功. */
export function done(msg: string, data: unknown = null): Answer {
  return { code: 200, msg, data }
}

export const isAnswer = (value: unknown): value is Answer =>
  typeof value === 'object' && value !== null && 'code' in value && 'msg' in value && 'data' in value

/** The requested page of rows, converted by `toRow` if it is given. */
export function pageOf<T, Row = T>(
  rows: T[],
  { page, limit }: Fields,
  toRow = (row: T) => row as unknown as Row,
) {
  const size = Number(limit) || 15
  const start = ((Number(page) || 1) - 1) * size
  return { count: rows.length, list: rows.slice(start, start + size).map((row) => toRow(row)) }
}

/** The values of a field that may have been sent as a list, as a single value, empty or not at all. */
export const toArray = <T>(value: T | T[] | undefined) =>
  [value ?? []].flat().filter((one) => one !== '') as T[]

/** Whether a value passes a filter. An empty filter lets every value pass. */
export const matches = (filter: unknown, value: unknown) =>
  filter === undefined || filter === null || filter === '' || String(filter) === String(value)

/** The row with this id, or a refusal. */
export function findOrRefuse<T extends { id: number | string }>(rows: T[], id: unknown, what = '记录'): T {
  return rows.find((row) => String(row.id) === String(id)) ?? refuse(`${what}不存在`)
}

export const pick = <T, K extends keyof T>(record: T, fields: readonly K[]) =>
  Object.fromEntries(fields.map((field) => [field, record[field]])) as Pick<T, K>

export function without<T extends object, K extends keyof T>(record: T, ...fields: K[]) {
  const rest = Object.entries(record).filter(([field]) => !fields.includes(field as K))
  return Object.fromEntries(rest) as Omit<T, K>
}

/** The options of a picker, numbered from 1. */
export const choices = (labels: string[]) => labels.map((label, index) => ({ label, value: index + 1 }))

/** Whether a text contains the keyword of a search. An empty keyword lets every text pass. */
export const containsKeyword = (text: string, keyword: unknown) => text.includes(String(keyword ?? '').trim())
