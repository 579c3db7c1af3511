import type { Code, Figure, Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { TouBand } from './touBand'

export type PriceField = 'price' | 'service_price'
export type Banded<Field extends string> = Field | `${Field}_${TouBand}`

export interface ChargeConfig extends Partial<Record<Banded<PriceField>, Figure>> {
  /** 1 one price, 2 one for each band of the day. Water has one price. */
  electricity_mode?: Maybe<Code>
  /** 1: there is also a service fee. */
  is_service?: Maybe<Code>
  service_name?: Maybe<string>
}

/** A named set of prices for electricity or water. Hot water uses a water scheme. */
export interface ChargeScheme {
  id: Id
  scheme_name?: Maybe<string>
  charge_config?: Maybe<ChargeConfig>
  remark?: Maybe<string>
}

/** The differences between schemes for electricity and for water. */
export const schemeKinds = {
  electric: {
    title: '电费方案',
    device_type: '1',
    form: 'pages/billscheme_he/electrme_he/add_electrme',
  },
  water: {
    title: '水费方案',
    device_type: '2',
    form: 'pages/billscheme_he/waterme_he/add_waterme',
  },
} as const
export type SchemeKind = keyof typeof schemeKinds

const blankElectricConfig = {
  electricity_mode: '1',
  price: '',
  price_j: '',
  price_f: '',
  price_p: '',
  price_g: '',
  is_service: '0',
  service_name: '',
  service_price: '',
  service_price_j: '',
  service_price_f: '',
  service_price_p: '',
  service_price_g: '',
}
export type ConfigForm = { [Field in keyof ChargeConfig]: NonNullable<ChargeConfig[Field]> }

/** The prices as the form sends them: all fields of this kind, also those of the unused mode. */
export function configFormOf(kind: SchemeKind, stored: Maybe<ChargeConfig>): ConfigForm {
  const blank = kind === 'electric' ? blankElectricConfig : { price: '' }
  return Object.fromEntries(
    Object.entries(blank).map(([field, none]) => [field, stored?.[field as keyof ChargeConfig] ?? none]),
  )
}
