import type { World } from '../../world'
import type { Property, RoomTemplate } from '../records'

type RoomKind = Pick<
  RoomTemplate,
  'template_name' | 'room_num' | 'hall_num' | 'room_size' | 'room_desc' | 'facilities_id'
> & {
  rent: number
}

/** Describes a property for the seeds. */
export interface Plan {
  owner: string
  name: string
  type: number
  address: [city: string, district: string, address: string]
  position?: [longitude: string, latitude: string]
  area?: [cover: string, building: string]
  picture: string[]
  /** The default building is ''. */
  floors: [building: string, layer: number, rooms: string[]][]
  roomKinds: RoomKind[]
  /** Whether water and electricity are paid in advance. */
  isPrepaid?: boolean
  /** The number of past months with bills. */
  history: number
  /** The mobile numbers of residents with an account, by full room name. */
  homes?: Record<string, string>
  /** The charge schemes of these residents' leases, by full room name. */
  schemes?: Record<string, [electricity: string, water: string]>
}

const roomNumbers = (layer: number, rooms: number) =>
  Array.from({ length: rooms }, (_, index) => `${layer}${String(index + 1).padStart(2, '0')}`)

const tower = (building: string, floors: number, rooms: number): Plan['floors'] =>
  Array.from({ length: floors }, (_, index) => [building, index + 1, roomNumbers(index + 1, rooms)])

const single: RoomKind = {
  template_name: '标准单间',
  room_num: '1',
  hall_num: '0',
  room_size: '22',
  rent: 1380,
  room_desc: '朝向好，采光足，拎包入住，步行可到地铁站。',
  facilities_id: [1, 2, 3, 5, 8, 10, 12],
}

const balcony: RoomKind = {
  ...single,
  template_name: '阳台单间',
  room_size: '28',
  rent: 1620,
  room_desc: '带独立阳台，阳光可以晒到下午，楼下有便利店。',
  facilities_id: [1, 2, 3, 5, 6, 8, 10, 12],
}

const oneBedroom: RoomKind = {
  template_name: '一室一厅',
  room_num: '1',
  hall_num: '1',
  room_size: '45',
  rent: 3100,
  room_desc: '独立厨房和客厅，家电齐全，适合情侣或单人长租。',
  facilities_id: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12],
}

const twoBedrooms: RoomKind = {
  ...oneBedroom,
  template_name: '两室一厅',
  room_num: '2',
  room_size: '72',
  rent: 4600,
  room_desc: '南北通透，两间卧室都朝南，小区内有幼儿园和健身房。',
}

const courtyard: Plan = {
  owner: '13800000001',
  name: '梧桐里小院',
  type: 3,
  address: ['杭州市', '上城区', '梧桐里12号'],
  position: ['120.171200', '30.238400'],
  area: ['260.00', '420.00'],
  picture: ['property-courtyard-1', 'room-living-2'],
  floors: [
    ['', 0, ['门面房', '阁楼']],
    ['', 1, roomNumbers(1, 3)],
    ['', 2, roomNumbers(2, 3)],
  ],
  roomKinds: [balcony, single],
  isPrepaid: true,
  history: 12,
}

const youth: Plan = {
  owner: '13800000001',
  name: '柳岸青年公寓',
  type: 1,
  address: ['杭州市', '拱墅区', '柳岸路86号'],
  position: ['120.139600', '30.319200'],
  area: ['1250.00', '4860.00'],
  picture: ['property-house-3', 'room-bed-1', 'room-living-3'],
  floors: [...tower('1栋', 4, 5), ...tower('2栋', 4, 5)],
  roomKinds: [single, balcony],
  history: 12,
  homes: { '2栋-3层-302': '13800000003' },
}

const lakeside: Plan = {
  owner: '13800000001',
  name: '澄湖公寓',
  type: 1,
  address: ['杭州市', '滨江区', '澄湖大道268号'],
  position: ['120.209700', '30.187500'],
  area: ['8600.00', '36500.00'],
  picture: ['property-tower-2', 'room-living-1', 'room-bed-2'],
  floors: [...tower('A座', 10, 10), ...tower('B座', 10, 10), ...tower('C座', 10, 10)],
  roomKinds: [oneBedroom, balcony, oneBedroom, twoBedrooms],
  history: 12,
  homes: { 'A座-8层-806': '13800000003', 'B座-5层-502': '13800000004' },
  schemes: { 'A座-8层-806': ['尖峰平谷电价', '居民用水'] },
}

const bookshop: Plan = {
  owner: '13800000008',
  name: '书香苑',
  type: 2,
  address: ['苏州市', '姑苏区', '平江里35号'],
  position: ['120.632500', '31.316400'],
  area: ['480.00', '1120.00'],
  picture: ['property-house-1', 'room-bed-3'],
  floors: tower('', 4, 3),
  roomKinds: [balcony, oneBedroom],
  history: 6,
}

const streets = ['槐荫里', '桂花巷', '青石弄', '杏花坊', '竹影里', '莲塘巷', '柿子弄', '栀子坊']

const smallHouses = Array.from({ length: 40 }, (_, index): Plan => {
  const house = `${index * 3 + 2}号`
  const address = streets[index % streets.length] + house
  return {
    owner: '13800000009',
    name: address,
    type: 2,
    address: ['苏州市', index % 2 ? '吴中区' : '姑苏区', address],
    picture: [`property-${index % 3 ? 'house' : 'courtyard'}-${index + 1}`],
    floors: tower(`${house}楼`, 1 + (index % 3), 2),
    roomKinds: [single],
    history: 1,
  }
})

export const plans = [lakeside, youth, courtyard, bookshop, ...smallHouses]

/** Turns a function for one property into a seed for all properties. */
export const forEachProperty =
  (seed: (world: World, property: Property, plan: Plan) => void) => (world: World) =>
    plans.forEach((plan, index) => seed(world, world.properties[index]!, plan))
