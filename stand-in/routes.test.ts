import { expect, test } from 'vitest'
import { endpoints } from '../src/services/endpoints'
import { handlers } from './features'

test('every endpoint that the app can call has its handler', () => {
  const callable = Object.entries(endpoints).flatMap(([group, keys]) =>
    Object.entries(keys).flatMap(([key, entry]) => (/^(UNUSED|PAGE) /.test(entry) ? [] : `${group}.${key}`)),
  )
  expect(callable.filter((name) => !handlers.has(name))).toEqual([])
})
