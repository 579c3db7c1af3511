import { expect, test } from 'vitest'
import { openPage, type RouteName } from '@/framework'
import { runOnTestPage } from '@/testing/page'
import { showLayer } from './layer'

test('a layer closes when another page opens, for instance by a link', async () => {
  runOnTestPage(() => {})
  const answer = showLayer(() => null)
  const layers = document.body.childElementCount
  openPage('test' as string as RouteName)
  expect([await answer, document.body.childElementCount]).toEqual([undefined, layers - 1])
})
