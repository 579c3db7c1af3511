import { containsKeyword, done, refuse, without, type Call, type Handlers } from '../../call'
import {
  createRow,
  deleteRows,
  inLot,
  newestPage,
  ownLot,
  ownLots,
  readNumber,
  readTexts,
  updateRow,
} from '../lots'
import type { Lot } from '../records'

function readForm({ data, world }: Call, except?: Lot) {
  const form = readTexts(data, {
    park_key: '车场编号',
    name: '车场名称',
    username: '车场联系人',
    mobile: '联系电话',
    stall_num: '车位数量',
    charge_type: '收费模式',
    is_show: '是否启用',
    address: '车场地址',
    longitude: '',
    latitude: '',
  })
  readNumber(form.stall_num, '车位数量')
  if (world.lots.some((lot) => lot !== except && lot.park_key === form.park_key)) refuse('车场编号已存在')
  return form
}

const parkedCount = (call: Call, lot: Lot) =>
  inLot(call, call.world.stays, lot.id).filter((stay) => !stay.output_time).length

export const lots: Handlers<'parkingc'> = {
  iotList(call) {
    const found = ownLots(call).filter((lot) =>
      containsKeyword(`${lot.name} ${lot.username} ${lot.address}`, call.data.keyword),
    )
    return newestPage(call, found, (lot) => ({
      ...without(lot, 'owner_id', 'rule', 'add_time'),
      vacancy_num: Math.max(0, Number(lot.stall_num) - parkedCount(call, lot)),
      // A lot is online once it has a camera.
      online: inLot(call, call.world.cameras, lot.id).length ? 1 : 2,
    }))
  },

  iotDetail: (call) => without(ownLot(call), 'owner_id', 'rule', 'add_time'),
  iotCreate: (call) => createRow(call.world, call.world.lots, { ...readForm(call), owner_id: call.user.id }),
  iotUpdate: (call) => updateRow(ownLot(call), readForm(call, ownLot(call))),

  iotDelete(call) {
    const lot = ownLot(call)
    if (parkedCount(call, lot)) refuse('车场内还有车辆，不能删除')
    for (const merchant of call.world.merchants)
      merchant.parking_ids = merchant.parking_ids.filter((id) => id !== lot.id)
    return deleteRows(call.world.lots, lot)
  },

  getChargeConfig: (call) => ownLot(call).rule,

  setChargeConfig(call) {
    const { type, name, start_time, end_time, ...figures } = readTexts(call.data, {
      type: '收费规则',
      name: '规则名称',
      start_time: '',
      end_time: '',
      free_enter_time: '免费时长',
      free_output_time: '出场时长',
      bow_block_time: '',
      bow_block_charge: '',
      interval_time: '',
      interval_charge: '',
      day_highest_charge: '',
      total_highest_charge: '',
      once_charge: '',
    })
    for (const figure of Object.values(figures)) readNumber(figure, '时长和金额')
    ownLot(call).rule = { type, name, start_time, end_time, ...figures }
    return done('设置成功')
  },
}
