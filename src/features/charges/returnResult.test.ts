import { expect, test } from 'vitest'
import { FORM_CLOSED_MESSAGE, handoff, useHandoff } from '@/framework'
import { messages } from '@/framework/messages'
import { runOnTestPage } from '@/testing/page'
import { useReturnResult } from './returnResult'

test('a charge is returned to the form that waits for it; if that has closed, a message says so', () => {
  const { result, close } = runOnTestPage(() => {
    useHandoff('charge', () => {})
    return useReturnResult<number>('charge')
  })
  result.returnResult(12)
  expect([handoff.get('charge'), messages.toasts.length]).toEqual([12, 0])

  close()
  runOnTestPage(() => useReturnResult<number>('charge')).result.returnResult(12)
  expect([handoff.get('charge'), messages.toasts[0]?.text]).toEqual([undefined, FORM_CLOSED_MESSAGE])
})
