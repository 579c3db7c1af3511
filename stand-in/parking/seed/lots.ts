import { personName } from '../../account/seed/people'
import { seededRandom, type SeededRandom } from '../../random'
import { add, type World } from '../../world'
import type { Lot } from '../records'
import { addCoupons } from './coupons'
import { daysAgo, randomMobile, randomPlate } from './sampleValues'
import { addStays } from './stays'

const LANDLORD = 1

function addLot(
  world: World,
  random: SeededRandom,
  lot: Partial<Lot> & Pick<Lot, 'name' | 'stall_num' | 'address' | 'longitude' | 'latitude'>,
) {
  return add(world, world.lots, {
    owner_id: LANDLORD,
    park_key: `P00${world.lots.length + 1}`,
    username: personName(random),
    mobile: randomMobile(random),
    charge_type: '1',
    is_show: '1',
    add_time: daysAgo(900),
    ...lot,
  })
}

/** The last lane has no camera yet. */
function addLanes(world: World, lot: Lot) {
  const lotFields = { parking_id: lot.id, add_time: lot.add_time }
  ;['南门入口', '南门出口', '北门入口'].forEach((name, index) => {
    const type = name.endsWith('入口') ? '1' : '2'
    const lane = add(world, world.lanes, {
      ...lotFields,
      name,
      type,
      aisle_no: `${index + 1}`,
      qrcode: `${lot.park_key}-${index + 1}`,
    })
    const device = {
      serial_number: `CAM2403${index + 11}`,
      serial_ip: `192.168.1.${index + 101}`,
      camera_type: '1',
    }
    if (index < 2)
      add(world, world.cameras, { ...lotFields, ...device, name: `${name}相机`, aisle_id: lane.id })
  })
}

/** The first group is full. */
function addVehicles(world: World, random: SeededRandom, lot: Lot) {
  const lotFields = { parking_id: lot.id, add_time: daysAgo(400), remark: '' }
  const groupFields = {
    ...lotFields,
    group_tel: lot.mobile,
    begin_time: daysAgo(400, '00:00:00'),
    end_time: daysAgo(-700, '23:59:59'),
    is_free: '0',
  }
  const full = add(world, world.spaceGroups, {
    ...groupFields,
    group_name: '地库固定车位',
    group_num: '4',
    unit_fee: '450.00',
  })
  const open = add(world, world.spaceGroups, {
    ...groupFields,
    group_name: '地面月租区',
    group_num: '40',
    unit_fee: '300.00',
  })

  const types = ['11', '16', '17', ...Array<string>(16).fill('81')]
  types.forEach((car_type, index) => {
    const group = car_type !== '81' ? undefined : index < 7 ? full : open
    add(world, world.fixedVehicles, {
      ...lotFields,
      plate_number: randomPlate(random),
      car_type,
      car_group_id: group?.id ?? null,
      username: personName(random),
      mobile: randomMobile(random),
      car_space_num: group ? `${group === full ? 'B1' : 'A'}-${index + 10}` : '',
      car_m_money: group?.unit_fee ?? '',
      start_time: daysAgo(random.between(60, 300), '00:00:00'),
      end_time: daysAgo(index % 8 === 0 ? 12 : -random.between(5, 300), '23:59:59'),
    })
  })
}

/** One lot with records of every kind, and two that are not set up yet. */
export function addLots(world: World) {
  const random = seededRandom(13)
  addLot(world, random, {
    name: '老厂房临时停车区',
    stall_num: '0',
    address: '杭州市拱墅区康桥路18号',
    longitude: '120.153800',
    latitude: '30.345600',
    charge_type: '2',
    is_show: '2',
  })
  const small = addLot(world, random, {
    name: '滨河路地面停车场',
    stall_num: '36',
    address: '杭州市滨江区滨河路66号',
    longitude: '120.188600',
    latitude: '30.204500',
  })
  const main = addLot(world, random, {
    name: '澄湖公寓停车场',
    stall_num: '180',
    address: '杭州市滨江区澄湖大道268号',
    longitude: '120.209800',
    latitude: '30.187400',
    rule: {
      type: '1',
      name: '日间标准收费',
      free_enter_time: '30',
      free_output_time: '15',
      start_time: '07:00:00',
      end_time: '22:00:00',
      bow_block_time: '60',
      bow_block_charge: '5.00',
      interval_time: '30',
      interval_charge: '2.00',
      day_highest_charge: '40.00',
    },
  })
  addLanes(world, main)
  addVehicles(world, random, main)
  addStays(world, random, main)
  addCoupons(world, random, main, small)
  for (let count = 0; count < 17; count++)
    add(world, world.blackList, {
      owner_id: LANDLORD,
      plate_number: randomPlate(random),
      remark: random.pick(['多次逃费', '占用消防通道', '']),
    })
}
