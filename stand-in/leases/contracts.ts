import { ownRecords } from '../access'
import { findOrRefuse, type Call } from '../call'
import { defaultPrices } from '../charges/prices'
import { addDays, monthOf, today } from '../dates'
import { FILES_PATH } from '../files'
import { money } from '../money'
import { fullRoomName } from '../places'
import type { World } from '../world'
import type { Contract, ContractTerms, TemplateTerms } from './records'

/** The values of the fields that are left empty in a bill template's form. */
export const templateDefaults: TemplateTerms = {
  bill_generate_day: 1,
  bill_payment_day: 3,
  pay_method_f: '',
  pay_method_y: '',
  room_rent: '',
  rent_calc_type: '1',
  centiare_price: '',
  centiare: '',
  room_deposit: '',
  electricity_charge_scheme_id: '',
  water_charge_scheme_id: '',
  hot_water_charge_scheme_id: '',
  increase_year: '',
  increase_rate: '',
  overdue_fine: '',
  ammeter_auto_cutoff: 2,
  lock_auto_cutoff: 2,
  remark: '',
  other_fee: [],
}

/** The values of the fields that are left empty in a contract's form. */
export const contractDefaults: ContractTerms = {
  ...templateDefaults,
  contract_type: 1,
  company_name: '',
  company_phone: '',
  company_idnumber: '',
  company_idpicture: '',
  start_date: '',
  end_date: '',
  rent_inc_method: '1',
  next_increase_date: '',
  out_fee_flag: 1,
  sign_type: 2,
  picture: [],
}

export const ownContract = (call: Call) =>
  findOrRefuse(ownRecords(call, call.world.contracts), call.id, '合同')

export const contractNumber = (id: number, day: string) =>
  `HT${day.replaceAll('-', '')}${String(id).padStart(5, '0')}`

/** Whether the contract occupies its room, as it awaits review, is in force or awaits signature. */
export const isOpen = ({ status }: Contract) => ['1', '2', '4'].includes(status)

/** The open contracts by room. */
export const openContractsByRoom = (world: World) =>
  new Map(world.contracts.filter(isOpen).map((contract) => [contract.room_id, contract]))

/** Whether a contract in force ends within 30 days. */
export const isExpiring = ({ status, end_date }: Contract) =>
  status === '2' && end_date <= addDays(today(), 30)

/** Whether a contract in force ends in this month. */
export const endsIn = ({ status, end_date }: Contract, month: string) =>
  status === '2' && monthOf(end_date) === month

/** The status in lists, where -1 stands for a contract that ends soon. */
export const listedStatus = (contract: Contract) => (isExpiring(contract) ? '-1' : contract.status)

export const mainLessee = ({ lessee_info }: Contract) => lessee_info.find(({ is_owner }) => is_owner === '1')

export function contractRoomName(world: World, contract: Contract) {
  const room = world.rooms.find(({ id }) => id === contract.room_id)
  return room ? fullRoomName(world, room) : (contract.former_room ?? '')
}

export const contractRow = (world: World, contract: Contract) => ({
  ...contract,
  status: listedStatus(contract),
  full_room_name: contractRoomName(world, contract),
  mainRentLesseeInfo: mainLessee(contract),
})

/** The flat prices apply where the contract has no charge scheme. */
export function contractDetail(world: World, contract: Contract) {
  const scheme = (wanted: number | '') => world.chargeSchemes.find(({ id }) => id === wanted)
  return {
    ...contractRow(world, contract),
    status: contract.status,
    add_date: undefined,
    former_room: undefined,
    electricity_charge_scheme_info: scheme(contract.electricity_charge_scheme_id),
    water_charge_scheme_info: scheme(contract.water_charge_scheme_id),
    hot_water_charge_scheme_info: scheme(contract.hot_water_charge_scheme_id),
    electricity_mode: 1,
    electricity_price: money(defaultPrices.electric),
    electricity_service_fee_name: '',
    water_price: money(defaultPrices.water),
    hot_water_price: '',
    pdf_url:
      Number(contract.sign_type) === 1 && contract.sign_time
        ? `${FILES_PATH}contract-${contract.contract_number}.pdf`
        : '',
  }
}
