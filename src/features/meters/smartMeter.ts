import { useMeterCommand } from '@/data/remoteCommand'
import { ask, emitAppEvent, toast } from '@/framework'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { isNothing, rowsOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import { meterKinds, type MeterKind, type MeterRecord } from './meter'
import { meterProfiles } from './meterProfiles'
import type { Readings } from './usage'

export type PowerState = 'on' | 'off'

/** The result of a remote reading. `values` are the total and, for electricity, the price bands. */
export interface RemoteReading {
  values: Figure[]
  isReverse: boolean
}

interface Options {
  deviceName: () => Maybe<string>
  onChange: (changes: Partial<MeterRecord>) => void
  onReading: (reading: RemoteReading) => void
}

/** The landlord's remote commands for a smart meter. */
export function useSmartMeter(kind: MeterKind, id: Id, { deviceName, onChange, onReading }: Options) {
  const { api } = meterProfiles[kind]
  const { busy, run } = useMeterCommand(deviceName)
  const { result } = api

  function switchTo(state: PowerState, on_off_password: string) {
    const device_status = state === 'on' ? 1 : 2
    return run({
      start: () => $https.postIdempotent(api[state](id), { on_off_password }),
      result,
      onSuccess: () => onChange(kind === 'electric' ? { status: 1, device_status } : { device_status }),
      events: ['meterSwitched'],
    })
  }

  async function queryState() {
    const { status } = await run<{ status?: Maybe<Code> }>({
      start: () => $https.get(api.status(id)),
      result,
      onSuccess(data) {
        const isOn = isSame(data?.status, 1)
        toast(meterKinds[kind][isOn ? 'on' : 'off'], { icon: isOn ? 'success' : undefined })
        onChange({ status: 1, device_status: isOn ? 1 : 2 })
      },
      events: ['meterSwitched'],
    })
    if (status !== 'failed' || kind !== 'electric') return
    onChange({ status: 2 })
    emitAppEvent('meterSwitched')
  }

  async function readElectricity(isReverse: boolean) {
    const path = isReverse ? $api.hardware.dbcallEleReverseReading : $api.hardware.dbcallEleReading
    await run<Readings & { reading?: Maybe<Figure[]> }>({
      start: () => $https.get(path(id)),
      result,
      mayBeImmediate: true,
      onSuccess(data) {
        const values = rowsOf(data?.reading)
        if (values.length) {
          if (isReverse) toast('抄表成功')
          onReading({ values, isReverse })
        } else if (data?.read_num !== undefined) {
          const totalAndBands = [
            data.read_num,
            data.read_num_j,
            data.read_num_f,
            data.read_num_p,
            data.read_num_g,
          ]
          onReading({ values: totalAndBands, isReverse })
        }
      },
      events: isReverse ? [] : ['meterChanged'],
    })
  }

  async function readWater() {
    if (!(await ask('您确定要获取水表最新数据吗？'))) return
    await run<{ reading?: Figure }>({
      start: () => $https.get($api.watermeterhe.callWaterMeterInfo(id)),
      result,
      onSuccess(data) {
        if (!isNothing(data?.reading)) onReading({ values: [data?.reading], isReverse: false })
      },
      events: ['meterChanged'],
    })
  }

  return {
    busy,
    switchTo,
    queryState,
    queryReading: () => (kind === 'electric' ? readElectricity(false) : readWater()),
    queryReverseReading: () => readElectricity(true),
  }
}
