import { expect, test } from 'vitest'
import { FORM_GONE, handoff, useHandoff } from '@/framework'
import { messages } from '@/framework/messages'
import { onTestPage } from '@/testing/page'
import { useHandBack } from './handBack'

test('a charge goes back to the form that waits for it, or says that there is none', () => {
  const { result, close } = onTestPage(() => {
    useHandoff('charge', () => {})
    return useHandBack<number>('charge')
  })
  result.handBack(12)
  expect([handoff.get('charge'), messages.toasts.length]).toEqual([12, 0])

  close()
  onTestPage(() => useHandBack<number>('charge')).result.handBack(12)
  expect([handoff.get('charge'), messages.toasts[0]?.text]).toEqual([undefined, FORM_GONE])
})
