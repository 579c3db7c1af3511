import { expect, test } from 'vitest'
import { BUILDING_DEPTH, isTicked, roomData, roomsBelow, toggle } from './publicScheme'

const firstFloor = { value: 1, child: [{ value: 11 }, { value: 12 }] }
const secondFloor = { value: 2, child: [{ value: 21 }] }
const building = { value: 0, child: [firstFloor, secondFloor, { value: 3, child: null }] }

test('toggling a floor with a ticked room clears all its rooms, and rooms are sent in the order of the tree', () => {
  const shares = { ticked: new Set(['21', '12', '99']), percents: { 21: '60', 11: '40' } }
  expect(roomData(shares, [building])).toEqual([
    { room_id: 12, calc_proportion: '' },
    { room_id: 21, calc_proportion: '60' },
  ])
  toggle(shares, roomsBelow(firstFloor, 1))
  expect(
    [roomsBelow(firstFloor, 1), roomsBelow(building, BUILDING_DEPTH)].map((rooms) => isTicked(shares, rooms)),
  ).toEqual([false, true])
  toggle(shares, roomsBelow(building, BUILDING_DEPTH))
  expect(roomData(shares, [building])).toEqual([])
  toggle(shares, roomsBelow(building, BUILDING_DEPTH))
  expect(roomData(shares, [building]).map((room) => room.calc_proportion)).toEqual(['40', '', '60'])
})
