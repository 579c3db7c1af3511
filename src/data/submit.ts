import { onBeforeUnmount, ref } from 'vue'
import { emitAppEvent, ask, loading, toast, usePage, useResumableTimeout, type EventName } from '@/framework'
import type { Question } from '@/framework/messages'
import { UnknownOutcomeError, type ApiReply } from '@/services/https'

/** What happens before the request. */
interface Preparation {
  /** Returns the error message to show, if any. */
  check?: () => string | undefined
  /** A question to confirm first. */
  ask?: string | (Pick<Question, 'text'> & Partial<Question>)
  /** `danger`: the action can't be undone. */
  tone?: Question['tone']
  /** Title of the loading mask. */
  mask?: string
}

export interface Submission<T> extends Preparation {
  send: () => Promise<ApiReply<T>>
  /** The success message; by default the reply's. An empty text shows none. */
  success?: string
  /** Runs as soon as the request has succeeded, unless the component that called `useSubmit` is gone. */
  onSuccess?: (data: T) => void
  /** Runs after the service has refused the request and the reason was shown. */
  onError?: (reply: ApiReply<T>) => void
  /** Runs if the request was sent, but got no response. The service may have done it. The user has been told. */
  onUnknownOutcome?: () => void
  /** Milliseconds from the success message to `onFinished`; by default 1000 if there is an `onFinished`, otherwise 0. */
  delay?: number
  /** Emitted just before `onFinished`, and also after a request that got no response. */
  events?: readonly EventName[]
  /** Runs after `delay`, mostly to go back. If another page is in front, it waits until this one is shown again. */
  onFinished?: (data: T) => void
}

/** Submits a form or an action, one at a time. `busy` stays true until the request has failed or `onFinished` runs. */
export function useSubmit() {
  const page = usePage()
  const afterDelay = useResumableTimeout()
  const busy = ref(false)
  // The component may disappear while the request is running.
  let isClosed = false
  onBeforeUnmount(() => (isClosed = true))

  async function withLoadingMask<T>(title: string | undefined, work: () => Promise<T>) {
    const hideLoading = loading.show(title)
    try {
      return await work()
    } finally {
      hideLoading()
    }
  }

  /** Waits for pending inputs, then checks and asks. Resolves with whether to send. */
  async function prepare({ mask, check, ask: question, tone }: Preparation) {
    // Before the check, which may require a picture or a default that is still on its way. A failed upload has already
    // shown its error.
    if (
      page.pendingInputs.size &&
      (await withLoadingMask(mask, () => Promise.all(page.pendingInputs))).includes(false)
    )
      return false
    const error = check?.()
    if (error) {
      toast(error)
      return false
    }
    if (!question) return true
    const { text, ...options } = typeof question === 'object' ? question : { text: question }
    return ask(text, { tone, ...options })
  }

  async function submit<T>(submission: Submission<T>) {
    const { events = [], delay = submission.onFinished ? 1000 : 0 } = submission
    if (busy.value || isClosed) return
    busy.value = true
    let isAccepted = false
    try {
      if (!(await prepare(submission))) return
      const reply = await withLoadingMask(submission.mask, submission.send)
      if (reply.code !== 200) {
        toast(reply.msg || '操作失败')
        return submission.onError?.(reply)
      }
      isAccepted = true
      toast(submission.success ?? reply.msg, { icon: 'success' })
      if (submission.onFinished && !isClosed) page.submitStatus = 'succeeded'
      const finish = () => {
        busy.value = false
        // Before the status is reset, so that this page doesn't reload just before it closes.
        emitAppEvent(events)
        if (submission.onFinished) page.submitStatus = undefined
      }
      afterDelay(delay, () => submission.onFinished?.(reply.data), finish)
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
  return { busy, submit, prepare }
}
