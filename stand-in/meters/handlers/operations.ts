import { done, pageOf, refuse, without, type Call, type Handlers } from '../../call'
import { pollCommand } from '../../commands'
import { now } from '../../dates'
import { money, round } from '../../money'
import { ownMeter } from '../meters'
import { logOperation, operate, switchMeter } from '../operations'
import type { Meter } from '../records'
import { bandFields, withBands } from '../usage'

/** Milliseconds after a reading for which an electric meter returns the next one immediately. */
const FRESH = 60_000

function operationHandlers(kind: Meter['kind']) {
  const switchTo = (state: 'on' | 'off') => (call: Call) => {
    const meter = ownMeter(call, kind)
    if ((call.data.on_off_password ?? '') !== call.user.onoff_password) refuse('通断密码错误')
    return switchMeter(call, meter, state)
  }

  const read = (label: string, share: number) => (call: Call) => {
    const meter = ownMeter(call, kind)
    const readings = withBands(meter, round(Number(meter.read_num) * share))
    if (kind === 'electric' && Date.now() - (meter.commandReadAt ?? 0) < FRESH) {
      logOperation(call, meter, 'call_reading', label).status = '1'
      return done(`${label}成功`, { status: 1, data: bandFields('read_num', readings) })
    }
    return operate(call, meter, 'call_reading', label, () => {
      Object.assign(meter, { read_time: now(), commandReadAt: Date.now() })
      return { reading: kind === 'electric' ? readings.map(money) : meter.read_num }
    })
  }

  return {
    on: switchTo('on'),
    off: switchTo('off'),
    reading: read('抄表', 1),
    reverseReading: read('反向有功抄表', 0.002),
    status(call: Call) {
      const meter = ownMeter(call, kind)
      return operate(call, meter, 'call_status', '状态查询', () => ({
        status: meter.device_status === 1 ? '1' : '0',
      }))
    },
    log(call: Call) {
      const { id, device_no } = ownMeter(call, kind)
      const entries = call.world.meterOperations.filter(({ meter_id }) => meter_id === id)
      return pageOf(
        entries.map((entry) => ({ ...without(entry, 'meter_id'), device_no })),
        call.data,
      )
    },
  }
}

const electric = operationHandlers('electric')
const water = operationHandlers('water')

export const electricOperations: Handlers<'hardware'> = {
  turnOnDevice: electric.on,
  turnOffDevice: electric.off,
  dbcallEleStatus: electric.status,
  dbcallEleReading: electric.reading,
  dbcallEleReverseReading: electric.reverseReading,
  processResult: pollCommand,
  operateLogList: electric.log,
}

export const waterOperations: Handlers<'watermeterhe'> = {
  sbturnOnDevice: water.on,
  sbturnOffDevice: water.off,
  sbQueryStatus: water.status,
  callWaterMeterInfo: water.reading,
  waterOperateResult: pollCommand,
  sbgetOperateLogList: water.log,
}
