import type { ShownState } from '@/ui/tone'
import type { Moment } from './moment'

/**
 * Why a passcode or card is not valid now. Returns both reasons if it ends before it starts. A time of 0 means none.
 */
export function validityStates(now: number, { from, until }: { from?: Moment; until?: Moment }) {
  const states: ShownState[] = []
  if (Number(from) > now) states.push({ text: '未生效', tone: 'warning' })
  if (Number(until) > 0 && Number(until) < now) states.push({ text: '已失效', tone: 'default' })
  return states
}
