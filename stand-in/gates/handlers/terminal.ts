import { refuse, type Handlers } from '../../call'
import { pollCommand } from '../../commands'
import { now } from '../../dates'
import { add, type World } from '../../world'
import { ownGate, startGateCommand } from '../gates'
import type { Gate } from '../records'

const settingsOf = (world: World, gate: Gate) => ({
  location: '一楼门厅',
  openHeatMap: false,
  temperatureMode: 0,
  outSideDetectMode: 0,
  detectMasks: false,
  allowStranger: 1,
  faceMode: 1,
  certificateMode: 0,
  cardMode: 1,
  detectAlive: 'IRAlive',
  retryInterval: 2,
  warningTemperature: '37.3',
  threshold: 80,
  manCardMatchThreshold: 50,
  recogSpaceTime: 2,
  rebootEnable: true,
  rebootTime: '000400',
  closingDelay: 5,
  recogRelay: '1',
  detectRange: 2,
  bannerEnable: 0,
  bannerString: '',
  AliveThreshold: 50,
  IsScaleImage: 0,
  doorPassword: '246810',
  ethernetAddress: '192.168.1.64',
  firmwareVersion: '3.2.18',
  healthcodeType: 0,
  model: 'F8',
  nameDisplay: true,
  nucleicTime: 0,
  openIRWindow: false,
  password: '135790',
  passwordOpendoor: 0,
  platformAddress: 'gate.example.com',
  port: 8011,
  sn: gate.register_no,
  systemTime: now(),
  systemVol: 60,
  wifiMac: '02:00:00:00:00:01',
  ...world.gateSettings[gate.id],
  name: gate.name,
  throughType: gate.through_type,
})

export const terminal: Handlers<'entrancemj'> = {
  guarDqueryOperateResult: pollCommand,

  guarDrestart: (call) => startGateCommand(call, ownGate(call), 'device_restart'),

  guarDopen(call) {
    const gate = ownGate(call)
    return startGateCommand(call, gate, 'open_door', () => {
      add(call.world, call.world.passages, {
        gate_id: gate.id,
        person_name: '远程开门',
        person_type: '',
        capture_status: '1',
        cmp_type: '0',
        ic_card: '',
        capture_time: now(),
      })
    })
  },

  guarDsetQrMode(call) {
    if (![0, 1, 2].includes(call.data.qr_mode)) refuse('识别模式不正确')
    return startGateCommand(call, ownGate(call), 'qr_mode')
  },

  guarDgetConfig(call) {
    const gate = ownGate(call)
    return startGateCommand(call, gate, 'get_basic_settings', () => settingsOf(call.world, gate))
  },

  guarDsetConfig(call) {
    const { data, world } = call
    const gate = ownGate(call)
    if (Object.values(data).includes(null)) refuse('配置项不能为空')
    if (data.threshold < 70 || data.threshold > 100) refuse('识别阈值须在70到100之间')
    if (data.manCardMatchThreshold < 30 || data.manCardMatchThreshold > 100)
      refuse('人证识别阈值须在30到100之间')
    return startGateCommand(call, gate, 'set_basic_settings', () => {
      world.gateSettings[gate.id] = { ...world.gateSettings[gate.id], ...data }
      gate.name = data.name || gate.name
      gate.through_type = data.throughType ?? gate.through_type
    })
  },
}
