import type { Figure, Maybe } from '@/values/answer'

/** One change of a device's balance. */
export interface BalanceLogEntry {
  add_time?: Maybe<string>
  note?: Maybe<string>
  /** Signed; above zero is money added. */
  amount?: Figure
  after_change?: Figure
  device_name?: Maybe<string>
  device_no?: Maybe<string>
}

interface BalanceLogProfile {
  /** The first line of an entry. `name` is the meter's name. */
  title: (entry: BalanceLogEntry, name: string) => Maybe<string>
  /** Prefix of amounts added. */
  plusSign: string
  /** Shown if an entry has no balance. */
  missingBalance: string
}

/** Logs of a prepaid meter, of a device in a landlord's room, and of a device in the resident's own room. */
export const balanceLogs = {
  meter: { title: (_, name) => name, plusSign: '', missingBalance: '0.00' },
  roomDevice: {
    title: (entry) => entry.device_name || entry.device_no,
    plusSign: '+',
    missingBalance: '0.00',
  },
  homeDevice: { title: (entry) => entry.note, plusSign: '+', missingBalance: '' },
} satisfies Record<string, BalanceLogProfile>

export type BalanceLogKind = keyof typeof balanceLogs
