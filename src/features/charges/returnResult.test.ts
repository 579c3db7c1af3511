import { expect, test } from 'vitest'
import { FORM_CLOSED_MESSAGE, handoff, useHandoff } from '@/framework'
import { messages } from '@/framework/messages'
import { runOnTestPage } from '@/testing/page'
import { useReturnResult } from './returnResult'

test('a charge is returned to the form that waits for it; if that has closed, a message says so', () => {
  const { result, close } = runOnTestPage(() => {
    useHandoff('settledWater', () => {})
    return useReturnResult('settledWater')
  })
  result.returnResult([])
  expect([handoff.get('settledWater'), messages.toasts.length]).toEqual([[], 0])

  close()
  runOnTestPage(() => useReturnResult('settledWater')).result.returnResult([])
  expect([handoff.get('settledWater'), messages.toasts[0]?.text]).toEqual([undefined, FORM_CLOSED_MESSAGE])
})
