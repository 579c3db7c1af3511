/*
 * Serves the room requests: lists and details, single and batch adding, editing, deleting, and the
 * floor and building trees. Forms go through readForm or readPlace, which settle the building,
 * floor and name before a room is stored. A room's status isn't stored: it is worked out from the
 * open contracts on each request, 2 for a room that has one and 1 for the rest. The trees depend
 * on the sort order of inOrder, so their floors need no sorting of their own.
 */
import { ownProperty, ownRecords, ownRoom } from '../../access'
import { done, findOrRefuse, matches, pageOf, refuse, type Call, type Handlers } from '../../call'
import { trimmed } from '../../checks'
import { today } from '../../dates'
import { contractRoomName, isOpen, openContractsByRoom } from '../../leases/contracts'
import { buildingName, floorName } from '../../places'
import { add, remove } from '../../world'
import { facilities } from '../catalogue'
import type { Room } from '../records'
import { readRoomDetails } from '../roomDetails'
import { facilitiesOf, roomFrom, roomRow, type Place } from '../rooms'

/** The most rooms that one request can add. */
const MAX_ROOMS = 500

/**
 * Each `||` moves on to the next key when the difference is 0. The numeric option puts room 9
 * before room 10, which plain text order would reverse.
 */
const inOrder = (one: Room, other: Room) =>
  one.property_id - other.property_id ||
  one.region_id - other.region_id ||
  one.room_layer - other.room_layer ||
  one.room_name.localeCompare(other.room_name, 'zh', { numeric: true })

function roomsOf({ world }: Call, property_id: number) {
  // `filter` makes a new array, so sorting it doesn't reorder `world.rooms`.
  return world.rooms.filter((room) => room.property_id === property_id).sort(inOrder)
}

/**
 * An id that is empty, 0 or not a number means the default building, 0. Other ids are looked up
 * among this property's buildings only, so a room can't be put in a building of another property.
 */
function buildingId(call: Call, property_id: number, id: unknown) {
  const inProperty = call.world.buildings.filter((building) => building.property_id === property_id)
  return Number(id) ? findOrRefuse(inProperty, id, '楼栋').id : 0
}

/** The floor and name of a room. Two rooms on a floor can't have the same name. */
function readPlace(
  call: Call,
  property_id: number,
  region_id: number,
  layer: unknown,
  name: unknown,
  current?: Room,
): Place {
  const room_name = trimmed(name)
  const room_layer = Number(layer || 0)
  if (!room_name) refuse('请输入房间号')
  // Floor 0 is valid and is also what an empty layer becomes. `isInteger` turns away NaN too, so
  // 'abc' is refused like 1.5 and -1.
  if (!Number.isInteger(room_layer) || room_layer < 0) refuse('楼层必须为整数')
  // The room being edited is skipped by identity, so `current` must be the stored object and not a
  // copy. Otherwise saving a room without moving it would clash with itself.
  const isTaken = call.world.rooms.some(
    (room) =>
      room !== current &&
      room.property_id === property_id &&
      room.region_id === region_id &&
      room.room_layer === room_layer &&
      room.room_name === room_name,
  )
  if (isTaken) refuse(`${floorName(room_layer)}已有房间${room_name}`)
  return { property_id, region_id, room_layer, room_name }
}

/**
 * An edit that sends no template id keeps the room's present one, and a new room without a
 * template gets ''.
 */
function readForm(call: Call, property_id: number, current?: Room) {
  const { region_id, room_layer, room_name, template_id } = call.data
  return {
    ...readPlace(call, property_id, buildingId(call, property_id, region_id), room_layer, room_name, current),
    ...readRoomDetails(call.data),
    template_id: Number(template_id) || current?.template_id || '',
  } as const
}

export const room: Handlers<'room'> = {
  facilitiesList: () => facilities,

  getRoomList(call) {
    const { data, world } = call
    // Built once for the whole request and keyed by room id, so both the status filter and the
    // rows need only a lookup.
    const leased = openContractsByRoom(world)
    const rooms = ownRecords(call, world.rooms).filter(
      (room) =>
        matches(data.property_id, room.property_id) &&
        matches(data.region_id, room.region_id) &&
        matches(data.room_layer, room.room_layer) &&
        matches(data.room_id, room.id) &&
        matches(data.status, leased.has(room.id) ? 2 : 1),
    )
    // Sorting comes before paging, so that the pages follow one another in a single order.
    return pageOf(rooms.sort(inOrder), data, (room) => roomRow(world, room, leased.get(room.id)))
  },

  getRoomInfo(call) {
    const room = ownRoom(call)
    // The row's building name can be empty, as for a room in the default building, so the result
    // below puts 默认楼栋 in its place.
    const row = roomRow(call.world, room)
    return {
      ...row,
      region_name: row.region_name || '默认楼栋',
      property: { name: ownProperty(call, room.property_id).name },
      facilities_info: facilitiesOf(room),
    }
  },

  addRoom(call) {
    const { id: property_id } = ownProperty(call, call.data.property_id)
    const { id } = add(call.world, call.world.rooms, { ...readForm(call, property_id), add_date: today() })
    return done('添加成功', { id })
  },

  roomEditRoom(call) {
    const room = ownRoom(call)
    // readForm runs to the end before the assignment starts, so a refused form changes nothing.
    // The property id comes from the stored room, so an edit can't move a room to another
    // property.
    Object.assign(room, readForm(call, room.property_id, room))
    return done('修改成功')
  },

  roomdelRoom(call) {
    const { world } = call
    const { id } = ownRoom(call)
    const contracts = world.contracts.filter(({ room_id }) => room_id === id)
    if (contracts.some(isOpen)) refuse('该房间还有未结束的合同，不能删除')
    // Ended contracts outlive the room. Their room name is saved now, because once the room is
    // removed their `room_id` matches nothing.
    for (const contract of contracts) contract.former_room = contractRoomName(world, contract)
    // Meters and locks stay in the world and are only detached from the room.
    for (const device of [...world.meters, ...world.locks]) if (device.room_id === id) device.room_id = null
    remove(world.rooms, (room) => room.id === id)
    return done('删除成功')
  },

  /** Adds all of the rooms or none. */
  addMultiRoom(call) {
    const { data, world } = call
    const { id: property_id } = ownProperty(call, data.property_id)
    const region_id = buildingId(call, property_id, data.region_id)
    // Flattens the floors into one entry per room with the layer copied in: layer '2' with rooms
    // 001 and 002 becomes two entries. The limit below therefore counts rooms over all floors.
    const wanted = (
      data.room_data as { layer: string; room: { room_name: string; template_id: number }[] }[]
    ).flatMap(({ layer, room }) => room.map((one) => ({ layer, ...one })))
    if (!wanted.length) refuse('请添加房间')
    if (wanted.length > MAX_ROOMS) refuse(`一次最多添加${MAX_ROOMS}间房`)

    const ownTemplates = world.templates.filter((template) => template.property_id === property_id)
    // readPlace compares with stored rooms only, and this batch isn't stored yet, so names
    // repeated inside the batch are caught here. Floor and name are enough as a key because the
    // whole batch goes into one building.
    const names = new Set<string>()
    // Every room is checked and built before the first is added. A refusal halfway, such as a
    // second 003 on floor 2, thus leaves `world.rooms` as it was.
    const rooms = wanted.map(({ layer, room_name, template_id }) => {
      const place = readPlace(call, property_id, region_id, layer, room_name)
      const name = `${floorName(place.room_layer)}${place.room_name}`
      if (names.has(name)) refuse(`${name}重复`)
      names.add(name)
      return roomFrom(findOrRefuse(ownTemplates, template_id, '房间模板'), place)
    })
    for (const one of rooms) add(world, world.rooms, one)
    return done('添加成功')
  },

  roomLayerInfo(call) {
    const { id } = ownProperty(call)
    // A Map keeps insertion order, and the rooms of one building arrive sorted by floor, so the
    // floors come out ascending.
    const floors = new Map<number, number>()
    for (const { region_id, room_layer } of roomsOf(call, id)) {
      // `secondId` is compared as text, hence the conversion. The default building is asked for as
      // '0'.
      if (String(region_id) === call.secondId) floors.set(room_layer, (floors.get(room_layer) ?? 0) + 1)
    }
    return [...floors].map(([room_layer, room_num]) => ({ room_layer, room_num }))
  },

  /**
   * Buildings, their floors and the floors' rooms. The default building is listed only if it has rooms, and its value
   * is empty.
   */
  regionRoomData(call) {
    const { world } = call
    const { id } = ownProperty(call)
    const leased = openContractsByRoom(world)
    const rooms = roomsOf(call, id)
    const ids = world.buildings.filter(({ property_id }) => property_id === id).map((building) => building.id)
    // No building record has the id 0, so it is added by hand, ahead of the others.
    if (rooms.some(({ region_id }) => region_id === 0)) ids.unshift(0)
    return ids.map((value) => {
      // These rooms keep the order of roomsOf, so the Set below yields each floor once, from the
      // lowest up.
      const inside = rooms.filter(({ region_id }) => region_id === value)
      return {
        value: value || '',
        name: buildingName(world, value) || '默认楼栋',
        child: [...new Set(inside.map(({ room_layer }) => room_layer))].map((layer) => ({
          value: layer,
          name: floorName(layer),
          child: inside
            .filter(({ room_layer }) => room_layer === layer)
            .map((room) => ({ value: room.id, name: room.room_name, status: leased.has(room.id) ? 2 : 1 })),
        })),
      }
    })
  },
}
