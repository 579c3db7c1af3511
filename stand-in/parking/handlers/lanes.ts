import { findOrRefuse, refuse, without, type Call, type Handlers } from '../../call'
import {
  createRow,
  deleteRows,
  inLot,
  newestPage,
  ownLot,
  ownRow,
  readTexts,
  updateRow,
  withLotName,
} from '../lots'
import type { Camera, Lane } from '../records'

const ownLane = (call: Call) => ownRow(call, call.world.lanes, '通道')

/** A lane is in use once it has a camera. */
export const laneRow = ({ world }: Call, lane: Lane) => ({
  ...without(withLotName(world, lane), 'parking_id'),
  is_show: world.cameras.some(({ aisle_id }) => aisle_id === lane.id) ? 1 : 2,
})

function readLaneForm(call: Call, lotId: number, except?: Lane) {
  const form = readTexts(call.data, {
    name: '通道名称',
    aisle_no: '通道编号',
    qrcode: '通道二维码',
    type: '通道类型',
  })
  if (inLot(call, call.world.lanes, lotId).some((lane) => lane !== except && lane.aisle_no === form.aisle_no))
    refuse('通道编号已存在')
  return form
}

export const lanes: Handlers<'parkingc'> = {
  aisleList: (call) => newestPage(call, inLot(call, call.world.lanes), (lane) => laneRow(call, lane)),

  aisleDetail(call) {
    const lane = ownLane(call)
    return {
      ...laneRow(call, lane),
      linkUrl: `https://www.example.com/lane/${encodeURIComponent(lane.qrcode)}`,
    }
  },

  aisleCreate(call) {
    const { id } = ownLot(call)
    return createRow(call.world, call.world.lanes, { ...readLaneForm(call, id), parking_id: id })
  },

  aisleUpdate(call) {
    const lane = ownLane(call)
    return updateRow(lane, readLaneForm(call, lane.parking_id, lane))
  },

  aisleDelete(call) {
    const lane = ownLane(call)
    if (call.world.cameras.some(({ aisle_id }) => aisle_id === lane.id)) refuse('请先删除该通道的相机')
    return deleteRows(call.world.lanes, lane)
  },
}

const ownCamera = (call: Call) => ownRow(call, call.world.cameras, '相机')

const cameraRow = ({ world }: Call, camera: Camera) => ({
  ...without(withLotName(world, camera), 'parking_id'),
  aisle_name: findOrRefuse(world.lanes, camera.aisle_id).name,
  is_show: 1,
})

const readCameraForm = (call: Call, parking_id: number) => ({
  ...readTexts(call.data, {
    name: '相机名称',
    serial_number: '相机序列号',
    serial_ip: '相机IP',
    camera_type: '相机类型',
  }),
  aisle_id: findOrRefuse(inLot(call, call.world.lanes, parking_id), call.data.aisle_id, '通道').id,
  parking_id,
})

export const cameras: Handlers<'parkingc'> = {
  cameraList: (call) =>
    newestPage(call, inLot(call, call.world.cameras), (camera) => cameraRow(call, camera)),
  cameraDetail: (call) => cameraRow(call, ownCamera(call)),
  cameraCreate: (call) => createRow(call.world, call.world.cameras, readCameraForm(call, ownLot(call).id)),
  cameraUpdate: (call) => updateRow(ownCamera(call), readCameraForm(call, ownCamera(call).parking_id)),
  cameraDelete: (call) => deleteRows(call.world.cameras, ownCamera(call)),
}
