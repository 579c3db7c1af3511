import { textOf, type Code, type Maybe } from '@/values/answer'

/** The colours by meaning (see theme.css). */
export type Tone = 'brand' | 'warning' | 'danger' | 'success' | 'default'

/** A state as `<StateTag>` shows it. */
export interface ShownState {
  text: string
  tone: Tone
}

/** States by their code. The service may send codes that are missing here. */
export type StateTable = Record<string, ShownState>

export const stateIn = (states: StateTable, code: Maybe<Code>) => states[textOf(code)]

/** The colour of a card with the class `tinted`. */
export const tintOf = (state?: { tone?: Tone }) => ({ '--tint': `var(--${state?.tone ?? 'default'}-soft)` })
