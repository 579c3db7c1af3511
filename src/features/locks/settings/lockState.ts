import type { LockPages } from '../sides'
import { computed, ref } from 'vue'
import { useSubmit } from '@/data/submit'
import { usePage, type EventName } from '@/framework'
import type { ApiReply } from '@/services/https'
import type { Code } from '@/values/answer'

/**
 * Edits one setting of a lock. `state` is its last known value, initially the query's `setValue`, and empty if unknown.
 * `selected` is what the form shows: the user's unsaved choice, or else `state`.
 */
export function useLockState(send: (value: Code) => Promise<ApiReply>, event: EventName) {
  const state = ref<Code>(usePage<`${LockPages}/set_he/upelectric`>().query.setValue ?? '')
  const choice = ref<Code>()
  const selected = computed({
    get: () => choice.value ?? state.value,
    set: (value) => (choice.value = value),
  })

  const { busy, submit } = useSubmit()
  const canSave = computed(() => choice.value !== undefined && !busy.value)

  const save = (value: Code, onFinished?: () => void) =>
    submit({
      mask: '设置中···',
      send: () => send(value),
      onSuccess: () => (state.value = value),
      onUnknownOutcome: () => (state.value = ''),
      delay: 1500,
      events: [event],
      onFinished,
    }).finally(() => (choice.value = undefined))

  return { state, selected, busy, canSave, save }
}
