// The older endpoint group `parkingLot`. Its monthly cars are the fixed vehicles of type "81".
import { containsKeyword, done, findOrRefuse, refuse, without, type Call, type Handlers } from '../../call'
import { now } from '../../dates'
import { money } from '../../money'
import { add } from '../../world'
import {
  createRow,
  daysLeft,
  deleteRows,
  inLot,
  lotName,
  newestPage,
  ownLot,
  ownRow,
  readPlate,
  readTexts,
  refuseDuplicatePlate,
  updateRow,
} from '../lots'
import type { BlackListEntry, FixedVehicle } from '../records'
import { laneRow } from './lanes'

const ownBlackList = ({ world, user }: Call) => world.blackList.filter(({ owner_id }) => owner_id === user.id)

export const lanesAndPayments: Handlers<'parkingLot'> = {
  aisleList: (call) => ({ list: inLot(call, call.world.lanes, call.id).map((lane) => laneRow(call, lane)) }),

  aisleOpened(call) {
    if (laneRow(call, ownRow(call, call.world.lanes, '通道')).is_show !== 1) refuse('该通道未启用')
    return done('已开闸')
  },

  recordMeddle(call) {
    const { data, world } = call
    const { name, parking_id } = findOrRefuse(inLot(call, world.lanes, call.id), data.enter_aisle_id, '通道')
    const plate_number = readPlate(data)
    const hasSamePlate = (row: { plate_number: string }) => row.plate_number === plate_number
    if (ownBlackList(call).some(hasSamePlate)) refuse('该车辆在黑名单中')
    if (inLot(call, world.stays, parking_id).some((stay) => hasSamePlate(stay) && !stay.output_time))
      refuse('该车辆已在场内')
    const arrival = {
      plate_number,
      vehicle_type: '1',
      enter_time: now(),
      enter_aisle_name: name,
      remark: '人工入场',
    }
    const noExit = { output_time: '', output_aisle_name: '', output_type: '', output_msg: '' }
    add(world, world.stays, { parking_id, ...arrival, ...noExit, payments: [] })
    return done('已入场')
  },

  payList(call) {
    const { data } = call
    const found = inLot(call, call.world.stays, call.id)
      .flatMap(({ plate_number, payments }) =>
        payments.map(({ status, pay_time, amount }) => ({
          plate_number,
          status,
          add_time: pay_time,
          order_amount: money(amount),
        })),
      )
      .filter(
        (order) =>
          containsKeyword(order.plate_number, data.plate_number) &&
          containsKeyword(order.add_time, data.pay_time),
      )
    return newestPage(call, found, (order) => order)
  },
}

const monthlyVehicles = ({ world }: Call) => world.fixedVehicles.filter(({ car_type }) => car_type === '81')
const ownCar = (call: Call) => ownRow(call, monthlyVehicles(call), '月租车')

const carRow = ({ world }: Call, car: FixedVehicle) => ({
  id: car.id,
  parking_id: car.parking_id,
  parking_name: lotName(world, car),
  plate_number: car.plate_number,
  username: car.username,
  mobile: car.mobile,
  start_date: car.start_time.slice(0, 10),
  end_date: car.end_time.slice(0, 10),
  days: { day: Math.abs(daysLeft(car)), day_status: daysLeft(car) < 0 ? 2 : 1 },
  person: { space_name: car.car_space_num },
  remar: car.remark,
  ...car.monthly,
})

function readCarForm(call: Call, car?: FixedVehicle) {
  const { data } = call
  const { id: parking_id } = ownLot(call, data.parking_id ?? '')
  const plate_number = readPlate(data)
  refuseDuplicatePlate(call.world, parking_id, plate_number, car)
  const sent = readTexts(data, {
    username: '车主姓名',
    mobile: '联系电话',
    space_name: '车位名称',
    start_date: '生效时间',
    end_date: '生效时间',
    remar: '',
  })
  return {
    parking_id,
    plate_number,
    username: sent.username,
    mobile: sent.mobile,
    car_space_num: sent.space_name,
    start_time: `${sent.start_date} 00:00:00`,
    end_time: `${sent.end_date} 23:59:59`,
    remark: sent.remar,
    monthly: readTexts(data, { plate_type: '', car_type: '', month_type: '', is_show: '' }),
  }
}

export const monthlyCars: Handlers<'parkingLot'> = {
  carList(call) {
    const found = inLot(call, monthlyVehicles(call), call.id).filter((car) =>
      containsKeyword(car.plate_number, call.data.plate_number),
    )
    return newestPage(call, found, (car) => carRow(call, car))
  },

  carDetail: (call) => carRow(call, ownCar(call)),
  carAdd: (call) =>
    createRow(call.world, call.world.fixedVehicles, {
      ...readCarForm(call),
      car_type: '81',
      car_group_id: null,
      car_m_money: '',
    }),
  carEdit: (call) => updateRow(ownCar(call), readCarForm(call, ownCar(call))),
  carDelete: (call) => deleteRows(call.world.fixedVehicles, ownCar(call)),
}

const ownBlackListEntry = (call: Call) => findOrRefuse(ownBlackList(call), call.id, '黑名单车辆')

function readBlackListForm(call: Call, except?: BlackListEntry) {
  const plate_number = readPlate(call.data)
  if (ownBlackList(call).some((entry) => entry !== except && entry.plate_number === plate_number))
    refuse('该车辆已在黑名单中')
  return { plate_number, ...readTexts(call.data, { remark: '' }) }
}

export const blackList: Handlers<'parkingLot'> = {
  blacklistList(call) {
    const found = ownBlackList(call).filter((entry) =>
      containsKeyword(entry.plate_number, call.data.plate_number),
    )
    return newestPage(call, found, (entry) => without(entry, 'owner_id'))
  },

  blacklistDetail: (call) => without(ownBlackListEntry(call), 'owner_id'),

  blacklistAdd(call) {
    add(call.world, call.world.blackList, { ...readBlackListForm(call), owner_id: call.user.id })
    return done('添加成功')
  },

  blacklistEdit: (call) =>
    updateRow(ownBlackListEntry(call), readBlackListForm(call, ownBlackListEntry(call))),
  blacklistDelete: (call) => deleteRows(call.world.blackList, ownBlackListEntry(call)),
}
