import { computed, ref } from 'vue'
import { usePage, type EventName } from '@/framework'
import type { ApiReply } from '@/services/https'
import { useSubmit } from '@/ui/submit'
import type { Code } from '@/values/answer'

/**
 * A setting that an editor changes, initially the query's `setValue`. Apart from an unsaved choice, the control shows
 * the last state known for sure.
 */
export function useLockState(send: (value: Code) => Promise<ApiReply>, event: EventName) {
  const state = ref<Code>(usePage<{ setValue?: string }>().query.setValue ?? '')
  const choice = ref<Code>()
  const control = computed({ get: () => choice.value ?? state.value, set: (value) => (choice.value = value) })

  const { busy, submit } = useSubmit()
  const canSave = computed(() => choice.value !== undefined && !busy.value)

  const save = (value: Code, next?: () => void) =>
    submit({
      mask: '设置中···',
      send: () => send(value),
      onSuccess: () => (state.value = value),
      onUnknownOutcome: () => (state.value = ''),
      delay: 1500,
      events: [event],
      next,
    }).finally(() => (choice.value = undefined))

  return { state, control, busy, canSave, save }
}
