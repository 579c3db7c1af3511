import { Refusal } from './call'
import type { World } from './world'

/**
 * Troubles to order, for trying out how the app bears them:
 * `POST /api/stand-in/fault {endpoint: "room.getRoomList", code: 1004}`. `endpoint` "*" means any.
 */
export interface Fault {
  endpoint: string
  /** Refuse with this code; the six codes of an expired login among them. */
  code?: number
  msg?: string
  /** Wait this many milliseconds first. */
  delay?: number
  /** Give no answer at all. */
  silent?: boolean
  /** How many requests are hit; 1 by default. */
  times?: number
}

export async function takeFault(world: World, endpoint: string) {
  const fault = world.faults.find((one) => one.endpoint === endpoint || one.endpoint === '*')
  if (!fault) return
  fault.times = (fault.times ?? 1) - 1
  if (fault.times <= 0) world.faults.splice(world.faults.indexOf(fault), 1)
  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay))
  if (fault.silent) throw 'no answer'
  if (fault.code) throw new Refusal(fault.msg ?? '操作失败', fault.code)
}
