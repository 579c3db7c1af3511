import type { ShownState } from '@/ui/tone'
import type { Moment } from './moment'

/** Why a passcode or card doesn't open at this time; both reasons, if its end lies before its start. 0 is no time. */
export function validityStates(now: number, { from, until }: { from?: Moment; until?: Moment }) {
  const states: ShownState[] = []
  if (Number(from) > now) states.push({ text: '未生效', tone: 'due' })
  if (Number(until) > 0 && Number(until) < now) states.push({ text: '已失效', tone: 'offline' })
  return states
}
