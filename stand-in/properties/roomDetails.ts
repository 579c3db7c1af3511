/*
 * Turns the loosely typed fields of a room or template form into RoomDetails. Empty amounts and
 * choices become '', and filled ones are checked and then normalised. A bad value is refused, so a
 * caller that stores the result afterwards never stores half a form.
 */
import { refuse, toArray, type Fields } from '../call'
import { money } from '../money'
import { directions } from './catalogue'
import type { RoomDetails } from './records'

/**
 * A plain truth test would treat 0 as empty, yet 0 is an allowed `pay_method_y`.
 */
const isFilled = (value: unknown) => value !== '' && value !== undefined && value !== null

export function readAmount(value: unknown, what: string) {
  if (!isFilled(value)) return ''
  // NaN fails the comparison as well, so text that isn't a number is refused along with negative
  // amounts.
  if (!(Number(value) >= 0)) refuse(`请输入正确的${what}`)
  return money(Number(value))
}

function readChoice(value: unknown, allowed: number[], what: string) {
  if (!isFilled(value)) return ''
  // Options sent as text match too: '3' is compared, and returned, as the number 3.
  if (!allowed.includes(Number(value))) refuse(`请选择正确的${what}`)
  return Number(value)
}

/** Checks the fields that the forms of rooms and room templates share. */
export function readRoomDetails(data: Fields): RoomDetails {
  const room_desc = String(data.room_desc ?? '')
  if (room_desc.length > 200) refuse('房间描述不能超过200字')
  return {
    room_num: String(data.room_num ?? ''),
    hall_num: String(data.hall_num ?? ''),
    pay_method_f: readChoice(data.pay_method_f, [1, 3, 12], '付款方式'),
    pay_method_y: readChoice(data.pay_method_y, [-1, 0, 1, 2, 3], '付款方式'),
    room_rent: readAmount(data.room_rent, '租金'),
    room_deposit: readAmount(data.room_deposit, '押金'),
    room_size: readAmount(data.room_size, '面积'),
    room_direction: readChoice(
      data.room_direction,
      directions.map(({ value }) => value),
      '朝向',
    ),
    room_desc,
    facilities_id: toArray(data.facilities_id).map(Number),
    picture: toArray<string>(data.picture).slice(0, 5),
  }
}
