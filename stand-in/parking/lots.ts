import { done, findOrRefuse, pageOf, refuse, type Call, type Fields } from '../call'
import { trimmed } from '../checks'
import { daysBetween, now, today } from '../dates'
import { money } from '../money'
import { add, remove, type World } from '../world'
import type { Coupon, FixedVehicle, RowOfLot } from './records'

export const ownLots = ({ world, user }: Call) => world.lots.filter(({ owner_id }) => owner_id === user.id)

export const ownLot = (call: Call, id: unknown = call.id) => findOrRefuse(ownLots(call), id, '车场')

export const lotName = (world: World, { parking_id }: { parking_id: number }) =>
  findOrRefuse(world.lots, parking_id).name

/** The row with this id, if it belongs to one of the user's lots. */
export function ownRow<T extends { id: number; parking_id: number }>(
  call: Call,
  rows: T[],
  what: string,
  id: unknown = call.id,
) {
  const lots = ownLots(call).map((lot) => lot.id)
  return findOrRefuse(
    rows.filter(({ parking_id }) => lots.includes(parking_id)),
    id,
    what,
  )
}

/** The rows of the requested lot. */
export function inLot<T extends { parking_id: number }>(
  call: Call,
  rows: T[],
  lotId: unknown = call.data.parking_id ?? '',
) {
  const { id } = ownLot(call, lotId)
  return rows.filter(({ parking_id }) => parking_id === id)
}

/** The requested page, with the newest rows first. */
export function newestPage<T>({ data }: Call, rows: T[], toRow: (row: T) => object) {
  return pageOf([...rows].reverse(), data, toRow)
}

/** These fields of a request as text. A field with a name is required. */
export function readTexts<Field extends string>(data: Fields, names: Record<Field, string>) {
  const texts = Object.entries<string>(names).map(([field, name]) => {
    const text = trimmed(data[field])
    return [field, text || !name ? text : refuse(`${name}不能为空`)]
  })
  return Object.fromEntries(texts) as Record<Field, string>
}

export const readNumber = (text: unknown, name: string) =>
  Number(text) >= 0 ? Number(text) : refuse(`请输入正确的${name}`)

export const readPlate = ({ plate_number }: Fields): string =>
  /^\S{7,8}$/.test(plate_number ?? '') ? plate_number : refuse('车牌号格式不正确')

export function createRow<T extends { id: number; add_time: string }>(
  world: World,
  rows: T[],
  row: Omit<T, 'id' | 'add_time'>,
) {
  add(world, rows, { ...row, add_time: now() } as Omit<T, 'id'>)
  return done('添加成功')
}

export function updateRow<T extends object>(row: T, changes: Partial<T>) {
  Object.assign(row, changes)
  return done('修改成功')
}

export function deleteRows<T>(rows: T[], ...deleted: T[]) {
  remove(rows, (row) => deleted.includes(row))
  return done('删除成功')
}

export const withLotName = <T extends RowOfLot>(world: World, row: T) => ({
  ...row,
  parking_name: lotName(world, row),
})

/** Negative after the end date. */
export const daysLeft = ({ end_time }: FixedVehicle) => daysBetween(today(), end_time.slice(0, 10))

export function refuseDuplicatePlate(world: World, parking_id: number, plate: string, except?: FixedVehicle) {
  const isKnown = (car: FixedVehicle) =>
    car !== except && car.parking_id === parking_id && car.plate_number === plate
  if (world.fixedVehicles.some(isKnown)) refuse('该车牌已登记')
}

/** Records a purchase, and adds the coupons to the merchant's stock. */
export function buyCoupons(world: World, mer_id: number, coupon: Coupon, buy_num: number, add_time = now()) {
  const { id: ticket_id, parking_id, price } = coupon
  const bought = { mer_id, ticket_id, parking_id, add_time }
  add(world, world.couponPurchases, {
    ...bought,
    buy_num,
    buy_price: price,
    pay_price: money(Number(price) * buy_num),
  })
  const holding =
    world.couponHoldings.find((one) => one.mer_id === mer_id && one.ticket_id === ticket_id) ??
    add(world, world.couponHoldings, { ...bought, ticket_num: 0, ticket_surplus_num: 0 })
  holding.ticket_num += buy_num
  holding.ticket_surplus_num += buy_num
  return holding
}
