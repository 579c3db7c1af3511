import type { Component } from 'vue'
import IconSocket from '~icons/ph/plug-duotone'
import IconSwitch from '~icons/ph/toggle-right-duotone'
import IconBox from '~icons/ph/circuitry-duotone'
import IconPanel from '~icons/ph/squares-four-duotone'
import { joined, textOf, type Code, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'

export interface SmartDevice {
  id: Id
  device_name?: Maybe<string>
  device_sn?: Maybe<string>
  gateway_id?: Maybe<Id>
  room_id?: Maybe<Id>
  online?: Maybe<Code>
  factory_code?: Maybe<Code>
  factory_type?: Maybe<Code>
  factory_sub_type?: Maybe<Code>
}

/** A device found by a gateway's search. */
export interface FoundDevice {
  deviceId: string
  deviceTypeName?: Maybe<string>
  factoryCode?: Maybe<Code>
  factoryType?: Maybe<Code>
  factorySubtype?: Maybe<Code>
  is_added?: unknown
}

export type SwitchField = 'power_switch' | 'switch_1' | 'switch_2'
/** "1" is on, "0" off. */
export type SmartSwitchState = { [field in SwitchField]?: Maybe<Code> }

export interface SmartDeviceKind {
  icon: Component
  switches: {
    field: SwitchField
    label: string
    /** The label in the state popup, if different. */
    popupLabel?: string
    /** Prefix of 开 or 关 in a summary. */
    prefix?: string
  }[]
  isPanel?: boolean
}

const FACTORY_CODE = 21337

/** Keys are `factory_type` and `factory_sub_type`. */
const kinds: Record<string, SmartDeviceKind> = {
  '35/10004': { icon: IconSocket, switches: [{ field: 'power_switch', label: '插座' }] },
  '2/10022': {
    icon: IconSwitch,
    switches: [
      { field: 'switch_1', label: '一路', prefix: '一' },
      { field: 'switch_2', label: '二路', prefix: '二' },
    ],
  },
  '3/0': { icon: IconBox, switches: [{ field: 'power_switch', label: '控制盒', popupLabel: '插座' }] },
  '41/10019': { icon: IconPanel, switches: [], isPanel: true },
}
const unknownKind: SmartDeviceKind = { icon: IconSocket, switches: [] }

export const kindOf = (device: Maybe<Omit<SmartDevice, 'id'>>) =>
  (isSame(device?.factory_code, FACTORY_CODE) &&
    kinds[`${device?.factory_type}/${device?.factory_sub_type}`]) ||
  unknownKind

export const isSwitchable = (device: Maybe<SmartDevice>) => kindOf(device).switches.length > 0

export const deviceName = (device: SmartDevice) => textOf(device.device_name || device.device_sn)

/** Converts a found device to the fields of an added one. */
export const fromFound = (found: FoundDevice) => ({
  device_sn: found.deviceId,
  factory_code: found.factoryCode ?? '',
  factory_type: found.factoryType ?? '',
  factory_sub_type: found.factorySubtype ?? '',
})

export const stateWord = (value: unknown) => (isSame(value, 1) ? '开' : isSame(value, 0) ? '关' : undefined)

/** The state of each switch as "0" or "1". A switch without a state gets `fallback`, or is left out. */
export function stateOf(
  kind: SmartDeviceKind,
  state: Maybe<SmartSwitchState>,
  fallback?: '0' | '1',
): SmartSwitchState {
  const entries = kind.switches.map(({ field }) => [
    field,
    stateWord(state?.[field]) ? String(state![field]) : fallback,
  ])
  return Object.fromEntries(entries.filter(([, value]) => value))
}

/** Such as "开" or "一开 二关". */
export function stateText(kind: SmartDeviceKind, state: Maybe<SmartSwitchState>) {
  const words = kind.switches.map(({ field, prefix = '' }) => {
    const word = stateWord(state?.[field])
    return word && prefix + word
  })
  return joined(' ', ...words)
}
