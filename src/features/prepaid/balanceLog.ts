/** One change of a device's balance. */
export interface BalanceLogEntry {
  add_time: string
  note: string
  /** Signed; above zero is money added. */
  amount: string
  after_change: string
  device_name?: string
  device_no?: string
}

interface BalanceLogProfile {
  /** The first line of an entry; a meter's own log was opened with the meter's name. */
  title: (entry: BalanceLogEntry, name: string) => string | undefined
  /** Stands before money added. */
  plus: string
  /** Shown when an entry doesn't tell the balance. */
  unknown: string
}

/** Logs by what they belong to: a prepaid meter, a device in a landlord's room, a device in the resident's own room. */
export const balanceLogs = {
  meter: { title: (_, name) => name, plus: '', unknown: '0.00' },
  roomDevice: { title: (entry) => entry.device_name || entry.device_no, plus: '+', unknown: '0.00' },
  homeDevice: { title: (entry) => entry.note, plus: '+', unknown: '' },
} satisfies Record<string, BalanceLogProfile>

export type BalanceLogKind = keyof typeof balanceLogs
