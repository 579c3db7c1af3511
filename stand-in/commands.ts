import { randomUUID } from 'node:crypto'
import { done, refuse, type Call } from './call'
import type { World } from './world'

/**
 * An operation for which a device needs some time. To see how the app handles problems, end the device's number in
 * F (the operation fails), S (it takes 70 seconds) or N (the first poll gets no data).
 */
export interface Command {
  device_no: string
  /** Why the device can't do it, such as being offline. */
  failure?: string | false
  /** The message after success. */
  msg?: string
  /** Applies the effect and returns the `data` of the result. */
  onSuccess?: () => unknown
  /** Runs after a success, and after a failure with its reason. */
  onSettled?: (reason?: string) => void
}

interface RunningCommand extends Command {
  user_id: number
  startedAt: number
  pollCount: number
  result?: { status: 1 | 2; msg: string; data: unknown }
}

declare module './world' {
  interface World {
    commands: Map<string, RunningCommand>
  }
}

const USUAL_DURATION = 3000
const SLOW_DURATION = 70_000

/** The answer to the request that starts a command. */
export function startCommand({ world, user }: Call, command: Command) {
  const request_id = randomUUID()
  world.commands.set(request_id, { ...command, user_id: user.id, startedAt: Date.now(), pollCount: 0 })
  return done('指令已下发', { status: 0, request_id })
}

function finish({
  device_no,
  failure,
  msg = '操作成功',
  onSuccess,
  onSettled,
}: Command): RunningCommand['result'] {
  const reason = failure || (device_no.endsWith('F') ? '设备无响应' : undefined)
  const data = reason ? null : (onSuccess?.() ?? null)
  onSettled?.(reason)
  return { status: reason ? 2 : 1, msg: reason ?? msg, data }
}

/** Finishes the commands whose time is over, even if the app has stopped polling. */
export function finishOverdueCommands(world: World) {
  for (const command of world.commands.values())
    if (Date.now() - command.startedAt > (command.device_no.endsWith('S') ? SLOW_DURATION : USUAL_DURATION))
      command.result ??= finish(command)
}

/** The handler of all result endpoints. The first poll always finds the command pending. */
export function pollCommand({ world, user, data }: Call) {
  const command = world.commands.get(data.request_id)
  if (command?.user_id !== user.id) refuse('指令不存在')
  const isFirst = ++command.pollCount === 1
  if (isFirst && command.device_no.endsWith('N')) return null
  const isSlow = command.device_no.endsWith('S') && Date.now() - command.startedAt < SLOW_DURATION
  if (isFirst || isSlow) return { status: 0, msg: '执行中', data: null }
  return (command.result ??= finish(command))
}
