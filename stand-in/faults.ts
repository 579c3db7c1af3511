import { isNothing } from '../src/values/answer'
import { Refusal, type Answer } from './call'
import type { World } from './world'

/**
 * Makes requests fail on purpose, to test how the app copes: `POST /api/stand-in/fault {endpoint: "room.getRoomList",
 * code: 1004}`. `endpoint` "*" means any.
 */
export interface Fault {
  endpoint: string
  /** Refuse with this code, such as one of those for an expired login. */
  code?: number
  msg?: string
  /** Wait this many milliseconds first. */
  delay?: number
  /** Give no answer at all. */
  silent?: boolean
  /** Run the handler, then drop the answer. */
  lost?: boolean
  /** Skip the handler, and answer with code 200 and this data, which may be null. */
  data?: unknown
  /** How many requests are affected; 1 by default. */
  times?: number
}

declare module './world' {
  interface World {
    faults: Fault[]
    /**
     * What a GET is answered if nothing is there, instead of an empty list or record: `POST /api/stand-in/emptyReply
     * {code: 400, msg: "暂无数据", data: null}`. The real service may do the same.
     */
    emptyReply?: Answer
  }
}

export const isEmpty = (data: unknown) => isNothing((data as { list?: unknown[] } | null)?.list ?? data)

/** Answers a request, after applying the fault that was set for its endpoint. */
export async function withFault(
  world: World,
  endpoint: string,
  answer: () => Promise<Answer>,
): Promise<Answer> {
  const fault = world.faults.find((one) => one.endpoint === endpoint || one.endpoint === '*')
  if (!fault) return answer()
  fault.times = (fault.times ?? 1) - 1
  if (fault.times <= 0) world.faults.splice(world.faults.indexOf(fault), 1)
  if (fault.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay))
  if (fault.silent) throw 'no answer'
  if (fault.code) throw new Refusal(fault.msg ?? '操作失败', fault.code)
  if (fault.lost) {
    await answer().catch((error) => {
      if (!(error instanceof Refusal)) throw error
    })
    throw 'answer lost'
  }
  return fault.data === undefined ? answer() : { code: 200, msg: 'success', data: fault.data }
}
