/*
 * Lists, adds, renames and deletes the buildings of a property. A handler first gets the property
 * or building through the access helpers, and new names then pass through readName, which keeps
 * them filled and unique within one property.
 */
import { ownProperty, ownRecords } from '../../access'
import { done, findOrRefuse, refuse, type Call, type Handlers } from '../../call'
import { required } from '../../checks'
import { add, remove } from '../../world'

const ownBuilding = (call: Call) => findOrRefuse(ownRecords(call, call.world.buildings), call.id, '楼栋')

/**
 * `currentId` leaves the building being edited out of the comparison, so saving it under its old
 * name passes. When adding, it is undefined and matches no id. Two properties may both have a 1栋.
 */
function readName({ data, world }: Call, property_id: number, currentId?: number) {
  const region_name = required(data.region_name, '请输入楼栋名')
  const isTaken = world.buildings.some(
    (other) =>
      other.property_id === property_id && other.id !== currentId && other.region_name === region_name,
  )
  if (isTaken) refuse(`楼栋${region_name}已存在`)
  return region_name
}

export const buildings: Handlers<'room'> = {
  roomRegionList(call) {
    const { id } = ownProperty(call)
    return call.world.buildings
      .filter(({ property_id }) => property_id === id)
      .map(({ id, region_name }) => ({ id, region_name }))
  },

  addRoomRegion(call) {
    const { id: property_id } = ownProperty(call)
    const { id } = add(call.world, call.world.buildings, {
      property_id,
      region_name: readName(call, property_id),
    })
    return done('添加成功', { id })
  },

  editRoomRegion(call) {
    const building = ownBuilding(call)
    building.region_name = readName(call, building.property_id, building.id)
    return done('修改成功')
  },

  delRoomRegion(call) {
    const { id } = ownBuilding(call)
    // Rooms refer to their building by `region_id`, so deletion is refused while one remains.
    // Otherwise the room would point to a building that is gone.
    const rooms = call.world.rooms.filter(({ region_id }) => region_id === id).length
    if (rooms) refuse(`该楼栋还有${rooms}间房，不能删除`)
    remove(call.world.buildings, (building) => building.id === id)
    return done('删除成功')
  },
}
