import { onBeforeUnmount, ref } from 'vue'
import { emitAppEvent, ask, loading, toast, usePage, useResumableTimeout, type EventName } from '@/framework'
import type { Question } from '@/framework/messages'
import { UnknownOutcomeError, type ApiReply } from '@/services/https'

/** What comes before anything is sent. */
interface Preparation {
  /** The message of the first thing that is wrong, if any. */
  check?: () => string | undefined
  /** A question that must be confirmed first. */
  ask?: string | (Pick<Question, 'text'> & Partial<Question>)
  /** What is asked for can't be taken back. */
  tone?: Question['tone']
  /** Title of the loading mask. */
  mask?: string
}

export interface Submission<T> extends Preparation {
  send: () => Promise<ApiReply<T>>
  /** What to say on success, instead of the answer's own message; empty for nothing. */
  success?: string
  /** Runs as soon as the answer is good. */
  onSuccess?: (data: T) => void
  /** Runs when the service has said no, which the user has been told. */
  onError?: (reply: ApiReply<T>) => void
  /** Runs when the answer was lost, so that the service may have done it. The user has been told. */
  onUnknownOutcome?: () => void
  /** Milliseconds between the success message and what follows it: 1000 before a way on, otherwise none. */
  delay?: number
  /** Events that go with the next step. They are also sent when the answer was lost. */
  events?: readonly EventName[]
  /** The events go with the success message instead. */
  eventsAtOnce?: boolean
  /** The way on, mostly `back`; while another page is in front, it waits for the return. */
  next?: (data: T) => void
}

/** Sends a form or an action, one at a time. `busy` lasts until it was refused or the way on is taken. */
export function useSubmit() {
  const page = usePage()
  const afterDelay = useResumableTimeout()
  const busy = ref(false)
  // It may close while the answer is on its way.
  let isClosed = false
  onBeforeUnmount(() => (isClosed = true))

  async function masked<T>(title: string | undefined, work: () => Promise<T>) {
    const hideLoading = loading.show(title)
    try {
      return await work()
    } finally {
      hideLoading()
    }
  }

  /** Whether the uploads are through, nothing is wrong, and the question is confirmed. */
  async function isReady({ mask, check, ask: question, tone }: Preparation) {
    // The check may ask for a picture that is still on its way. One that fails has said so.
    if (page.pending.size && (await masked(mask, () => Promise.all(page.pending))).includes(false))
      return false
    const wrong = check?.()
    if (wrong) toast(wrong)
    if (wrong || !question) return !wrong
    const { text, ...options } = typeof question === 'object' ? question : { text: question }
    return ask(text, { tone, ...options })
  }

  async function submit<T>({ mask, events = [], ...submission }: Submission<T>) {
    const { delay = submission.next ? 1000 : 0 } = submission
    if (busy.value || isClosed) return
    busy.value = true
    let isAccepted = false
    try {
      if (!(await isReady({ mask, ...submission }))) return
      const reply = await masked(mask, submission.send)
      if (reply.code !== 200) {
        toast(reply.msg || '操作失败')
        return submission.onError?.(reply)
      }
      isAccepted = true
      toast(submission.success ?? reply.msg, { icon: 'success' })
      page.isFinished = !!submission.next
      if (submission.eventsAtOnce) emitAppEvent(events)
      const finish = () => {
        busy.value = false
        if (!submission.eventsAtOnce) emitAppEvent(events)
        page.isFinished = false
      }
      afterDelay(delay, () => submission.next?.(reply.data), finish)
      if (!isClosed) submission.onSuccess?.(reply.data)
    } catch (error) {
      if (error instanceof UnknownOutcomeError) {
        emitAppEvent(events)
        submission.onUnknownOutcome?.()
      }
      throw error
    } finally {
      if (!isAccepted) busy.value = false
    }
  }
  return { busy, submit, isReady }
}

export const isBlank = (value: unknown) => value == null || String(value).trim() === ''

/** The message of the first value that is missing. */
export function firstMissing(...rules: [value: unknown, message: string][]) {
  return rules.find(([value]) => isBlank(value))?.[1]
}
