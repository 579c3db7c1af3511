import { containsKeyword, findOrRefuse, matches, refuse, without, type Call, type Handlers } from '../../call'
import type { World } from '../../world'
import {
  createRow,
  daysLeft,
  deleteRows,
  inLot,
  lotName,
  newestPage,
  ownLot,
  ownRow,
  readNumber,
  readPlate,
  readTexts,
  refuseDuplicatePlate,
  updateRow,
  withLotName,
} from '../lots'
import type { FixedVehicle, SpaceGroup } from '../records'

const ownGroup = (call: Call) => ownRow(call, call.world.spaceGroups, '车位组')

const vehicleCount = (world: World, group: SpaceGroup) =>
  world.fixedVehicles.filter(({ car_group_id }) => car_group_id === group.id).length

const groupRow = (world: World, group: SpaceGroup) => ({
  ...withLotName(world, group),
  left_num: Number(group.group_num) - vehicleCount(world, group),
})

function readGroupForm(call: Call, taken = 0) {
  const form = readTexts(call.data, {
    group_name: '车位组名称',
    group_num: '车位个数',
    group_tel: '联系电话',
    begin_time: '起始时间',
    end_time: '结束时间',
    is_free: '是否免费',
    unit_fee: '',
    remark: '',
  })
  readNumber(form.unit_fee, '车位单价')
  if (readNumber(form.group_num, '车位个数') < taken) refuse(`该车位组已有${taken}辆车`)
  return { ...form, parking_id: ownLot(call, call.data.parking_id ?? '').id }
}

export const spaceGroups: Handlers<'parkingc'> = {
  carGroupList(call) {
    const found = inLot(call, call.world.spaceGroups).filter((group) =>
      containsKeyword(group.group_name, call.data.keyword),
    )
    return newestPage(call, found, (group) =>
      without(groupRow(call.world, group), 'parking_id', 'group_tel', 'remark'),
    )
  },

  carGroupDetail: (call) => groupRow(call.world, ownGroup(call)),
  carGroupCreate: (call) => createRow(call.world, call.world.spaceGroups, readGroupForm(call)),
  carGroupUpdate: (call) =>
    updateRow(ownGroup(call), readGroupForm(call, vehicleCount(call.world, ownGroup(call)))),

  carGroupDelete(call) {
    if (vehicleCount(call.world, ownGroup(call))) refuse('该车位组下还有车辆，不能删除')
    return deleteRows(call.world.spaceGroups, ownGroup(call))
  },
}

const ownCar = (call: Call) => ownRow(call, call.world.fixedVehicles, '车辆')

function carRow(world: World, car: FixedVehicle) {
  const group = world.spaceGroups.find(({ id }) => id === car.car_group_id)
  return {
    ...without(car, 'monthly', 'car_group_id'),
    carGroupInfo: group ? { id: group.id, group_name: group.group_name } : null,
  }
}

function readCarForm(call: Call, car?: FixedVehicle) {
  const { data, world } = call
  const { id: parking_id } = ownLot(call, data.parking_id ?? '')
  const plate_number = readPlate(data)
  refuseDuplicatePlate(world, parking_id, plate_number, car)
  const form = readTexts(data, {
    car_type: '车辆类型',
    start_time: '起始时间',
    end_time: '结束时间',
    username: '',
    mobile: '',
    car_space_num: '',
    car_m_money: '',
    remark: '',
  })
  readNumber(form.car_m_money, '月租金额')
  const group = data.car_group_id
    ? findOrRefuse(inLot(call, world.spaceGroups), data.car_group_id, '车位组')
    : undefined
  if (group && form.car_type !== '81') refuse('只有月租车可以加入车位组')
  if (group && group.id !== car?.car_group_id && groupRow(world, group).left_num < 1) refuse('该车位组已满')
  return { ...form, parking_id, plate_number, car_group_id: group?.id ?? null }
}

export const vehicles: Handlers<'parkingc'> = {
  carList(call) {
    const { data, world } = call
    const found = inLot(call, world.fixedVehicles).filter(
      (car) =>
        containsKeyword(`${car.plate_number} ${car.username} ${car.mobile}`, data.keyword) &&
        matches(data.car_group_id, car.car_group_id),
    )
    return newestPage(call, found, (car) => ({
      ...without(carRow(world, car), 'parking_id', 'remark', 'add_time'),
      parking_name: lotName(world, car),
    }))
  },

  carDetail(call) {
    const car = ownCar(call)
    return {
      ...carRow(call.world, car),
      parking: { name: lotName(call.world, car) },
      is_show: daysLeft(car) < 0 ? '2' : '1',
      days: { day: Math.max(0, daysLeft(car)) },
    }
  },

  carCreate: (call) => createRow(call.world, call.world.fixedVehicles, readCarForm(call)),
  carUpdate: (call) => updateRow(ownCar(call), readCarForm(call, ownCar(call))),
  carDelete: (call) => deleteRows(call.world.fixedVehicles, ownCar(call)),
}
