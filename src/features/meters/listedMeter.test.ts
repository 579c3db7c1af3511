import { expect, test } from 'vitest'
import { listedMeter } from './listedMeter'

const unread = {
  id: 1,
  device_name: '甲',
  device_no: 12,
  beilv: 2,
  status: '0',
  charge_type: '1',
  is_public: 1,
}
const bound = { ...unread, roomInfo: { id: 5, full_room_name: '1栋-101' } }
const number = '电表编号：12 （2 倍）'
const type = '电表类型：普通电表【公摊电表】'

test.each([
  ['all', bound, '1栋-101', '电表名称：甲', '离线中', [number, type, '当前读数：0.00度【后付费】']],
  ['all', unread, '', '甲', '离线中', [number, type]],
  ['all', { ...unread, read_num: 0 }, '', '甲', '离线中', [number, type, '当前读数：0.00度【后付费】']],
  ['abnormal', unread, '', '甲', '离线中', [number, '【公摊电表】', '【后付费】']],
  ['unbound', bound, '', '甲', '离线中', [number, type, '【后付费】']],
  ['all', { ...unread, status: 1, device_status: 7 }, '', '甲', '', [number, type]],
  ['room', bound, '', '甲', '未连接', [number, type, '当前读数：0.00度']],
] as const)('an electric meter in the list "%s" (%#)', (variant, meter, room, name, text, lines) =>
  expect(listedMeter('electric', meter, variant)).toMatchObject({ room, name, state: { text }, lines }),
)

test.each([
  ['all', '水表名称：甲'],
  ['room', '甲'],
] as const)('a water meter in the list "%s" always has reading and charge type', (variant, name) =>
  expect(listedMeter('water', unread, variant)).toMatchObject({
    name,
    state: { text: '离线中' },
    lines: ['水表编号：12', '水表类型：普通水表【公摊水表】', '当前读数：0.00吨【后付费】'],
  }),
)
