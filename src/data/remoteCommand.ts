import { onBeforeUnmount, ref } from 'vue'
import { emitAppEvent, loading, toast, usePageTimeout, type EventName } from '@/framework'
import type { Path } from '@/services/api'
import { $https, NoResponseError, type ApiReply } from '@/services/https'
import { session } from '@/services/session'
import { clearPending, markPending } from '@/services/unknownOutcomes'
import { withTimeout } from '@/services/withTimeout'
import { isNothing, recordOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

/** An operation that the server carries out on a device: one request starts it, then its result is polled. */
export interface DeviceCommand {
  start: () => Promise<ApiReply<unknown>>
  /** The group's result endpoint, and what it is sent besides `request_id`. */
  result: Path<'GET'>
  resultQuery?: object
  /** The start request may already return the result (`status` 1), as electric meters do. */
  mayBeImmediate?: boolean
  /** Text of the loading indicator. It blocks nothing: a device may take a minute, and the user may leave the page. */
  mask?: string
  /** Counted from the reply to the start request. */
  timeoutSeconds?: number
  /** Polling stops when the page closes. */
  stopOnClose?: boolean
}

export type Outcome<T> =
  /** `immediate`: the start request has already returned the result. */
  | { status: 'done' | 'immediate'; msg?: string; data: Maybe<T> }
  /** `notPollable`: the start request was accepted, but returned no id to poll. */
  | { status: 'failed' | 'refused' | 'pollRefused' | 'notPollable'; msg?: string }
  /**
   * `timeout`: no result in time. `lost`: the start request got no response, which the user has been told. `dropped`:
   * nothing needs to be shown, since another command was running, the page has closed, or the status is unknown.
   */
  | { status: 'timeout' | 'lost' | 'dropped'; msg?: never }

interface Progress<T> {
  request_id?: Id
  /** 0 pending, 1 done, 2 failed. */
  status?: Code
  msg?: string
  data?: T
}

/** Whether the device may or may not have carried out the command. */
export const isUnknown = ({ status }: Outcome<unknown>) =>
  ['lost', 'timeout', 'pollRefused', 'dropped'].includes(status)

export const TIMEOUT_TEXT = '操作超时，请重新操作！'
const POLL_DELAY = 1500
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

async function poll<T>(command: DeviceCommand, request_id: Id, isOver: () => boolean): Promise<Outcome<T>> {
  for (; !isOver(); await wait(POLL_DELAY)) {
    const reply = await $https
      .get<Progress<T>>(command.result, { request_id, ...command.resultQuery }, { quiet: true })
      .catch(NoResponseError.ignore)
    if (reply && reply.code !== 200) return { status: 'pollRefused', msg: reply.msg }
    const { status, msg, data } = recordOf(reply?.data) ?? {}
    if (isSame(status, 1)) return { status: 'done', msg, data }
    if (isSame(status, 2)) return { status: 'failed', msg }
    if (!isNothing(status) && !isSame(status, 0)) break
  }
  return { status: 'dropped' }
}

/**
 * Runs a page's remote commands one at a time and resolves with their outcome, which the caller shows with `showResult`.
 * `subject` is the name of the device or person that they change.
 */
export function useRemoteCommand(subject: () => Maybe<string> = () => '') {
  const busy = ref(false)
  let isClosed = false
  let onClose = () => {}
  onBeforeUnmount(() => {
    isClosed = true
    onClose()
  })

  async function startAndPoll<T>(command: DeviceCommand, isOver: () => boolean): Promise<Outcome<T>> {
    const reply = await command.start().catch(NoResponseError.ignore)
    if (!reply) return { status: 'lost' }
    if (reply.code !== 200) return { status: 'refused', msg: reply.msg }
    const { request_id, status, data } = recordOf(reply.data as Progress<T>) ?? {}
    if (command.mayBeImmediate && isSame(status, 1)) return { status: 'immediate', msg: reply.msg, data }
    if (!request_id || (command.mayBeImmediate && !isSame(status, 0)))
      return { status: 'notPollable', msg: reply.msg }
    const outcome = poll<T>(command, request_id, isOver)
    return (await withTimeout(outcome, (command.timeoutSeconds ?? 60) * 1000)) ?? { status: 'timeout' }
  }

  async function run<T = unknown>(command: DeviceCommand): Promise<Outcome<T>> {
    if (busy.value || isClosed) return { status: 'dropped' }
    busy.value = true
    const hideLoading = loading.show(command.mask, { blocks: false })
    let isOver = false
    let startReply: ApiReply | undefined
    async function start() {
      const reply = await command.start()
      if (reply.code === 200) markPending((startReply = reply))
      return reply
    }
    const closed = new Promise<Outcome<T>>((resolve) => {
      onClose = command.stopOnClose ? () => resolve({ status: 'dropped' }) : hideLoading
    })
    try {
      const outcome = await Promise.race([startAndPoll<T>({ ...command, start }, () => isOver), closed])
      if (startReply && !isUnknown(outcome)) clearPending(startReply)
      return outcome
    } finally {
      isOver = true
      busy.value = false
      hideLoading()
    }
  }

  const { token } = session
  /**
   * Shows a message. After the page has closed, it begins with the name of the device or person, since the page in front
   * may be about another one. The next user doesn't see it.
   */
  function showResult(text: Maybe<string>, options?: Parameters<typeof toast>[1]) {
    // Without a token, the message may be that the login has expired, which has nothing to do with the device.
    if (!isClosed || !session.token) return toast(text, options)
    if (session.token !== token) return
    const name = subject()
    toast(text && name ? `${name}：${text}` : text, options)
  }
  return { busy, run, showResult, isClosed: () => isClosed }
}

export interface MeterCommand<T> extends DeviceCommand {
  /** The message for a result that the start request has returned. */
  immediateText?: string
  /**
   * Takes over the result: at once if the start request has returned it, otherwise `delay` milliseconds after the message.
   * Skipped if the page has closed.
   */
  onSuccess?: (data: Maybe<T>) => void
  delay?: number
  /** Emitted together with `onSuccess`, even if the page has closed, and also when the outcome is unknown. */
  events?: readonly EventName[]
}

/** Commands to meters. They show the server's message and go on after the page has closed. */
export function useMeterCommand(deviceName?: () => Maybe<string>) {
  const { busy, run, showResult, isClosed } = useRemoteCommand(deviceName)
  const setPageTimeout = usePageTimeout()

  async function runOnMeter<T = unknown>({
    onSuccess,
    delay = 1000,
    events = [],
    ...command
  }: MeterCommand<T>) {
    const outcome = await run<T>(command)
    if (outcome.status === 'done' || outcome.status === 'immediate') {
      const isImmediate = outcome.status === 'immediate'
      const finish = () => {
        busy.value = false
        if (!isClosed()) onSuccess?.(outcome.data)
        emitAppEvent(events)
      }
      showResult(isImmediate ? command.immediateText : outcome.msg, { icon: 'success' })
      // Stay busy until the page shows the new state, so that the next command starts from it.
      busy.value = true
      if (isImmediate) finish()
      else setPageTimeout(delay, () => {}, finish)
    } else {
      showResult(outcome.status === 'timeout' ? TIMEOUT_TEXT : outcome.msg)
      if (isUnknown(outcome)) emitAppEvent(['mutationFailed', ...events])
    }
    return outcome
  }
  return { busy, run: runOnMeter }
}
