import { expect, test } from 'vitest'
import { FORM_CLOSED_MESSAGE, handoff, useHandoff } from '@/framework'
import { messages } from '@/framework/messages'
import { runOnTestPage } from '@/testing/page'
import { useReturnToForm } from './subForm'

test('a value is returned to the form that waits for it; if that has closed, a message says so', async () => {
  const { result, close } = runOnTestPage(() => {
    useHandoff('settledWater', () => {})
    return useReturnToForm('settledWater')
  })
  await result.returnToForm([])
  expect([handoff.get('settledWater'), messages.toasts.length]).toEqual([[], 0])

  close()
  await runOnTestPage(() => useReturnToForm('settledWater')).result.returnToForm([])
  expect([handoff.get('settledWater'), messages.toasts[0]?.text]).toEqual([undefined, FORM_CLOSED_MESSAGE])
})
