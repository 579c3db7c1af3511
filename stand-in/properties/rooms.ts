import { without } from '../call'
import { daysBetween, today } from '../dates'
import { listedStatus, mainLessee, openContractsByRoom } from '../leases/contracts'
import { money } from '../money'
import { buildingName, fullRoomName } from '../places'
import type { World } from '../world'
import { directions, facilities } from './catalogue'
import type { Room, RoomDetails, RoomTemplate } from './records'

const paymentLabels: Record<string, string> = { 1: '付一', 3: '付三', 12: '付十二' }
const depositLabels: Record<string, string> = {
  0: '无押金',
  1: '押一',
  2: '押二',
  3: '押三',
  '-1': '自定义押金',
}

/** The details of a room or template, with texts for their codes. */
export function roomDetailsRow(details: RoomDetails) {
  const { room_num, hall_num, pay_method_f, pay_method_y, room_rent, room_direction } = details
  const isCustomDeposit = pay_method_y === '' || pay_method_y < 0
  return {
    room_num,
    hall_num,
    room_type: room_num && `${room_num}室${hall_num || 0}厅`,
    pay_method_f,
    pay_method_y,
    pay_method: (paymentLabels[pay_method_f] ?? '') + (depositLabels[pay_method_y] ?? ''),
    room_rent,
    room_deposit: isCustomDeposit ? details.room_deposit : money(Number(room_rent) * pay_method_y),
    room_size: details.room_size,
    room_direction,
    room_direction_text: directions.find(({ value }) => value === room_direction)?.label ?? '',
    room_desc: details.room_desc,
    picture: details.picture,
  }
}

export const facilitiesOf = ({ facilities_id }: RoomDetails) =>
  facilities.filter(({ id }) => facilities_id.includes(id))

export type Place = Pick<Room, 'property_id' | 'region_id' | 'room_layer' | 'room_name'>

/** A new room with the details of a template. */
export const roomFrom = (template: RoomTemplate, place: Place): Omit<Room, 'id'> => ({
  ...without(template, 'id', 'template_name'),
  ...place,
  template_id: template.id,
  add_date: today(),
})

function vacantSince(world: World, room: Room) {
  const ended = world.contracts.filter(({ room_id, status }) => room_id === room.id && status === '3')
  return ended.reduce((latest, { end_date }) => (end_date > latest ? end_date : latest), room.add_date)
}

export function roomRow(world: World, room: Room, contract = openContractsByRoom(world).get(room.id)) {
  return {
    id: room.id,
    property_id: room.property_id,
    region_id: room.region_id,
    region_name: buildingName(world, room.region_id),
    room_layer: room.room_layer,
    room_name: room.room_name,
    full_room_name: fullRoomName(world, room),
    ...roomDetailsRow(room),
    template_id: room.template_id,
    status: contract ? 2 : 1,
    vacancy_days: contract ? 0 : Math.max(0, daysBetween(vacantSince(world, room), today())),
    contract_info: contract && {
      id: contract.id,
      status: listedStatus(contract),
      start_date: contract.start_date,
      end_date: contract.end_date,
      remaining_days: Math.max(0, daysBetween(today(), contract.end_date)),
      room_rent: contract.room_rent,
      room_deposit: contract.room_deposit,
      mainRentLesseeInfo: mainLessee(contract),
    },
  }
}

export function roomCounts(rooms: Room[], leased: Map<number, unknown>) {
  const rent_num = rooms.filter(({ id }) => leased.has(id)).length
  return { room_num: rooms.length, rent_num, vacancy_num: rooms.length - rent_num }
}
