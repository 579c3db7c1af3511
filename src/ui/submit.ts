import { ref } from 'vue'
import { announce, ask, loading, toast, useLater, usePage } from '@/framework'
import type { ApiReply } from '@/services/https'

export interface Submission<T> {
  /** The message of the first thing that is wrong, if any. */
  check?: () => string | undefined
  /** A question that must be confirmed first. */
  ask?: string
  /** Title of the loading mask. */
  mask?: string
  send: () => Promise<ApiReply<T>>
  /** What to say on success, instead of the answer's own message. */
  success?: string
  /** Runs as soon as the answer is good. */
  accepted?: (data: T) => void
  /** Milliseconds between the success message and what follows it. */
  delay?: number
  /** Events that go with the next step. */
  events?: string[]
  /** The way on, mostly `back`; taken only while this page is in front. */
  then?: (data: T) => void
}

/** Sends a form or an action, one at a time. `busy` lasts until it was refused or the way on is taken. */
export function useSubmit() {
  const page = usePage()
  const later = useLater()
  const busy = ref(false)

  async function submit<T>({ delay = 1000, mask = 'loading', events = [], ...submission }: Submission<T>) {
    if (busy.value) return
    busy.value = true
    let accepted = false
    try {
      // The check may ask for a picture that is still on its way.
      if (page.pending.size) {
        loading.show(mask)
        await Promise.allSettled(page.pending)
        loading.hide()
      }
      const wrong = submission.check?.()
      if (wrong) return toast(wrong)
      if (submission.ask && !(await ask(submission.ask))) return
      loading.show(mask)
      const reply = await submission.send()
      accepted = reply.code === 200
      toast(
        submission.success && accepted ? submission.success : reply.msg,
        accepted ? { icon: 'success' } : {},
      )
      if (!accepted) return
      submission.accepted?.(reply.data)
      later(
        delay,
        () => submission.then?.(reply.data),
        () => {
          busy.value = false
          announce(events)
        },
      )
    } finally {
      loading.hide()
      if (!accepted) busy.value = false
    }
  }
  return { busy, submit }
}

export const isBlank = (value: unknown) => value == null || String(value).trim() === ''

/** The message of the first value that is missing. */
export function firstMissing(...rules: [value: unknown, message: string][]) {
  return rules.find(([value]) => isBlank(value))?.[1]
}
