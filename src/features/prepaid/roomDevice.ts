import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { toBig } from '@/values/money'
import { isSame } from '@/values/option'

/** A meter of a leased room, with its balance under that lease. */
export interface RoomDeviceRecord {
  id: Id
  room_id?: Maybe<Id>
  full_room_name?: Maybe<string>
  device_name?: Maybe<string>
  device_no?: Maybe<Code>
  /** Negative for a debt. */
  balance?: Figure
  /** 1 in progress, 2 ended. */
  contract_status?: Maybe<Code>
  /** 0 offline, 1 on, 2 off, 3 no longer in the room. */
  device_status?: Maybe<Code>
}

/** The same record for the resident, with more fields. */
export interface HomeDeviceRecord extends RoomDeviceRecord {
  property_id?: Maybe<Id>
  /** 2 prepaid. */
  charge_type?: Maybe<Code>
  is_smart_meter?: Maybe<Code>
  /** The readings at the start of this month, and now. */
  start_read?: Figure
  end_read?: Figure
}

/** The lease is in progress, and the device is still in the room. */
export const isActive = ({ contract_status, device_status }: RoomDeviceRecord) =>
  isSame(contract_status, 1) && !isSame(device_status, 3)

export const hasLeaseEnded = ({ contract_status }: RoomDeviceRecord) => isSame(contract_status, 2)

/** After the lease or for a removed device, a positive balance can only be refunded, and a debt only be paid. */
export const canRefund = (device: RoomDeviceRecord) => isActive(device) || toBig(device.balance).gt(0)
export const canTopUp = (device: RoomDeviceRecord) => isActive(device) || toBig(device.balance).lt(0)

export const monthUse = ({ start_read, end_read }: HomeDeviceRecord) =>
  [start_read, end_read].some((reading) => Number.isNaN(parseFloat(String(reading))))
    ? '--'
    : toBig(end_read).minus(toBig(start_read)).toFixed(2)
