import { ref } from 'vue'
import {
  isUnknown,
  TIMEOUT_TEXT,
  useRemoteCommand,
  type DeviceCommand,
  type Outcome,
} from '@/data/remoteCommand'
import { useSubmit } from '@/data/submit'
import { emitAppEvent, toast, usePage, useResumableTimeout, type EventName } from '@/framework'
import { $api } from '@/services/api'
import type { Maybe } from '@/values/answer'

export const gateCommandOptions = {
  result: $api.entrancemj.guarDqueryOperateResult,
  timeoutSeconds: 30,
  stopOnClose: true,
} satisfies Partial<DeviceCommand>

export interface GateCommand {
  ask?: string
  tone?: 'danger'
  /** Text of the loading indicator. */
  notice?: string
  doneText: string
  failedText: string
  /**
   * For an accepted start request without a result to poll: `done` counts as carried out, `accepted` only shows a success
   * message.
   */
  treatNotPollableAs?: 'done' | 'accepted'
  /** A restarting terminal can't respond, so the service reports a failure although it worked. */
  treatFailureAsDone?: boolean
  /**
   * Emitted after the command. With `events`, the page takes no taps until the command has ended, except for "back",
   * and the command goes on if the user leaves.
   */
  events?: readonly EventName[]
}

const personCommand = {
  treatNotPollableAs: 'done',
  events: ['gatePersonChanged'],
} satisfies Partial<GateCommand>

export const gateCommands = {
  restart: {
    ask: '是否确认重启设备？',
    notice: '重启中，请等待···',
    doneText: '重启成功',
    failedText: '重启失败',
    treatFailureAsDone: true,
  },
  open: {
    ask: '是否确认门禁开门？',
    notice: '门禁开启中，请等待···',
    doneText: '开门成功',
    failedText: '开门失败',
  },
  qrMode: {
    notice: '设置中，请等待···',
    doneText: '设置成功',
    failedText: '设置失败',
    treatNotPollableAs: 'accepted',
  },
  saveConfig: {
    doneText: '设置成功',
    failedText: '设置失败',
    treatNotPollableAs: 'accepted',
    events: ['gateChanged'],
  },
  clearPersons: {
    ...personCommand,
    ask: '是否确认清空所有人员？请谨慎操作!',
    tone: 'danger',
    doneText: '清空成功',
    failedText: '清空失败',
  },
  addPerson: { ...personCommand, doneText: '添加成功', failedText: '添加失败' },
  editPerson: { ...personCommand, doneText: '编辑成功', failedText: '编辑失败' },
  deletePerson: {
    ...personCommand,
    ask: '是否确认删除该人员？请谨慎操作!',
    tone: 'danger',
    notice: '删除中···',
    doneText: '删除成功',
    failedText: '删除失败',
  },
} satisfies Record<string, GateCommand>

/** The message for an outcome, and whether the command was carried out. The server's polling message is never shown. */
export function describeOutcome(command: GateCommand, { status, msg }: Outcome<unknown>) {
  if (status === 'done' || (status === 'failed' && command.treatFailureAsDone))
    return { text: command.doneText, isGood: true, isDone: true }
  if (status === 'failed' || status === 'pollRefused') return { text: command.failedText }
  if (status === 'refused') return { text: msg || command.failedText }
  if (status === 'notPollable')
    return { text: msg, isGood: !!command.treatNotPollableAs, isDone: command.treatNotPollableAs === 'done' }
  return { text: status === 'timeout' ? TIMEOUT_TEXT : undefined }
}

interface Steps {
  /** Returns the error message to show, if any. */
  check?: () => string | undefined
  start: DeviceCommand['start']
  /** Runs 1500 ms after the success message, mostly to go back. */
  onFinished?: () => void
}

/**
 * Runs a page's commands to a gate, one at a time, and shows their results. `subject` is the name of the gate or person
 * that they change.
 */
export function useGateCommand(subject?: () => Maybe<string>) {
  const page = usePage()
  const afterDelay = useResumableTimeout()
  const { prepare } = useSubmit()
  const remote = useRemoteCommand(subject)
  const busy = ref(false)

  function end({ events }: GateCommand) {
    busy.value = false
    if (events) page.submitStatus = undefined
  }

  /** Resolves with whether `onFinished` will run; `busy` stays true until then. */
  async function carryOut(command: GateCommand, { check, start, onFinished }: Steps) {
    if (!(await prepare({ ...command, check }))) return false
    const { notice, events = [] } = command
    if (command.events) page.submitStatus = 'commandRunning'
    const outcome = await remote.run({
      ...gateCommandOptions,
      stopOnClose: !events.length,
      start,
      mask: notice,
    })
    const { text, isGood, isDone } = describeOutcome(command, outcome)
    remote.showResult(text, { icon: isGood ? 'success' : undefined })
    if (isUnknown(outcome)) emitAppEvent(events)
    if (!isDone || !onFinished) return false
    if (command.events) page.submitStatus = 'succeeded'
    afterDelay(1500, onFinished, () => {
      emitAppEvent(events)
      end(command)
    })
    return true
  }

  /**
   * Wraps an action that has to wait until no command is running. Whoever keeps tapping until a gate opens would otherwise
   * meet the next question.
   */
  function whenIdle<Args extends unknown[]>(action: (...args: Args) => unknown) {
    return (...args: Args) =>
      busy.value ? toast('上一个操作尚未结束，请稍候', { position: 'bottom' }) : action(...args)
  }

  const run = whenIdle(async (command: GateCommand, steps: Steps) => {
    busy.value = true
    let isFinishPending = false
    try {
      isFinishPending = await carryOut(command, steps)
    } finally {
      if (!isFinishPending) end(command)
    }
  })
  return { busy, run, whenIdle }
}
