/*
 * Tests rooms through the same named requests that a client sends. Each test builds its own
 * property with newProperty, so counts and names from one don't disturb another. They cover
 * batches that must succeed or fail as a whole, details taken over from a template, and the order
 * in which linked records can be deleted.
 */
import { expect, test } from 'vitest'
import { connect } from '../testing'

/**
 * The steps depend on each other: building and template need the property's id, and `batch` needs
 * the ids of all three.
 */
async function newProperty() {
  const request = connect('demo-token-1')
  const property = { name: '听雨轩', property_type: 1, address: '听雨路1号' }
  const property_id = (await request('property.addProperty', property)).data.id
  const region_id = (await request('room.addRoomRegion', { region_name: '1栋' }, property_id)).data.id
  const template = { property_id, template_name: '单间', pay_method_f: 1, pay_method_y: 2, room_rent: '1500' }
  const template_id = (await request('room.addRoomTemplate', template)).data.id
  // Adds rooms on one floor. Layer and building id are sent as text, so the handler's conversions
  // are tested too.
  const batch = (layer: number, ...names: string[]) =>
    request('room.addMultiRoom', {
      property_id,
      region_id: String(region_id),
      room_data: [{ layer: String(layer), room: names.map((room_name) => ({ room_name, template_id })) }],
    })
  return { request, property_id, region_id, template_id, batch }
}

test('a batch makes all of its rooms or none', async () => {
  const { request, property_id, region_id, batch } = await newProperty()
  // Asks for the number of rooms anew each time, so it shows what was stored and not what a reply
  // claims.
  const count = async () => (await request('property.roomStatistics', {}, property_id)).data.room_num
  expect((await batch(2, '001', '002')).code).toBe(200)
  // The first and third rows start with a valid 003, so a batch that stored rooms as it went would
  // raise the count to 3. The second repeats a name that only the batch itself contains.
  for (const [msg, ...names] of [
    ['2层已有房间002', '003', '002'],
    ['2层003重复', '003', '003'],
    ['请输入房间号', '003', ' '],
  ] as const) {
    expect((await batch(2, ...names)).msg).toBe(msg)
    expect(await count()).toBe(2)
  }
  // Floor 0 is added after floor 2 but expected first, which checks the sorting. It also shows
  // that 001 may exist on both floors.
  await batch(0, '001')
  expect((await request('room.roomLayerInfo', {}, property_id, region_id)).data).toEqual([
    { room_layer: 0, room_num: 1 },
    { room_layer: 2, room_num: 2 },
  ])
  const [building] = (await request('room.regionRoomData', {}, property_id)).data
  // Index 1 is floor 2, since floor 0 now comes before it.
  expect(building.child[1]).toMatchObject({
    value: 2,
    name: '2层',
    child: [{ name: '001', status: 1 }, { name: '002' }],
  })
})

test('a room gets the details of its template, with texts for their codes', async () => {
  const { request, property_id, batch } = await newProperty()
  await batch(3, '301')
  const [room] = (await request('room.getRoomList', { property_id })).data.list
  // The template asks for a rent of 1500 and a deposit of two months, so the deposit is 2 * 1500 =
  // 3000.00 although none was entered.
  expect(room).toMatchObject({
    full_room_name: '1栋-3层-301',
    pay_method: '付一押二',
    room_deposit: '3000.00',
    vacancy_days: 0,
  })
})

test('what is in use cannot be deleted', async () => {
  const { request, property_id, region_id, template_id, batch } = await newProperty()
  await batch(1, '101')
  expect((await request('room.delRoomRegion', {}, region_id)).msg).toBe('该楼栋还有1间房，不能删除')
  expect((await request('room.delRoomTemplate', {}, template_id)).msg).toBe('有1间房正在使用该模板，不能删除')
  const [room] = (await request('room.getRoomList', { property_id })).data.list
  // The order matters: the room blocks its building and template, so it goes first. The property
  // comes last because the other requests need it to exist.
  for (const [endpoint, id] of [
    ['room.roomdelRoom', room.id],
    ['room.delRoomRegion', region_id],
    ['room.delRoomTemplate', template_id],
    ['property.delProperty', property_id],
  ]) {
    expect((await request(endpoint, {}, id)).msg).toBe('删除成功')
  }
})
