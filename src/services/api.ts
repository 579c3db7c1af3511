import type { Id } from '@/values/id'
import { endpoints } from './endpoints'

export type Verb = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'UPLOAD' | 'PAGE' | 'UNUSED'
declare const verb: unique symbol
/** A path below `APIHOST`, typed with the verb that it may be called with. */
export type Path<V extends Verb = Verb> = string & { readonly [verb]: V }

type Endpoint<S> = S extends `${infer V extends Verb} ${infer P}`
  ? P extends `${string}/:id/:id`
    ? (id: Id, secondId: Id) => Path<V>
    : P extends `${string}/:id`
      ? (id: Id) => Path<V>
      : Path<V>
  : never

type Table = typeof endpoints
export type Api = { readonly [G in keyof Table]: { readonly [K in keyof Table[G]]: Endpoint<Table[G][K]> } }

function toEndpoint(entry: string) {
  const path = entry.slice(entry.indexOf(' ') + 1)
  if (!path.endsWith('/:id')) return path
  // An empty id, "." or ".." would address another path. `$https` rejects the empty path returned here.
  const isInvalid = (id: Id) => /^\.{0,2}$/.test(String(id ?? ''))
  return (...ids: Id[]) =>
    ids.some(isInvalid)
      ? ''
      : ids.reduce<string>((text, id) => text.replace(':id', encodeURIComponent(id)), path)
}

/** The endpoints: a path, or a function from its ids to the path. */
export const $api = Object.fromEntries(
  Object.entries(endpoints).map(([group, keys]) => [
    group,
    Object.fromEntries(Object.entries(keys).map(([key, entry]) => [key, toEndpoint(entry)])),
  ]),
) as unknown as Api
