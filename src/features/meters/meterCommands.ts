import { ask, emitAppEvent, toast } from '@/framework'
import { $api } from '@/services/api'
import { $https } from '@/services/https'
import { useMeterCommand } from '@/services/remoteCommand'
import { isNothing, rowsOf, type Code, type Figure, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import { isSame } from '@/values/option'
import { meterKinds, type MeterKind, type MeterRecord } from './meter'
import { meterProfiles } from './meterProfiles'
import type { Readings } from './usage'

export type Switching = 'on' | 'off'

/** What a command has read: the total, and for electricity its bands. */
export interface RemoteReading {
  values: Figure[]
  isReverse: boolean
}

interface Listeners {
  changed: (changes: Partial<MeterRecord>) => void
  read: (reading: RemoteReading) => void
}

/** What a landlord can have a smart meter do from afar. */
export function useMeterCommands(kind: MeterKind, id: Id, { changed, read }: Listeners) {
  const { api, events } = meterProfiles[kind]
  const { busy, run } = useMeterCommand()
  const { result } = api

  function switchTo(way: Switching, on_off_password: string) {
    const device_status = way === 'on' ? 1 : 2
    return run({
      start: () => $https.postIdempotent(api[way](id), { on_off_password }),
      result,
      done: () => changed(kind === 'electric' ? { status: 1, device_status } : { device_status }),
      events: [events.changed],
    })
  }

  async function queryState() {
    const { end } = await run<{ status?: Maybe<Code> }>({
      start: () => $https.get(api.status(id)),
      result,
      done(data) {
        const isOn = isSame(data?.status, 1)
        toast(meterKinds[kind][isOn ? 'on' : 'off'], { icon: isOn ? 'success' : undefined })
        changed({ status: 1, device_status: isOn ? 1 : 2 })
      },
      events: [events.changed],
    })
    if (end !== 'failed' || kind !== 'electric') return
    changed({ status: 2 })
    emitAppEvent(events.changed)
  }

  async function readElectricity(isReverse: boolean) {
    const path = isReverse ? $api.hardware.dbcallEleReverseReading : $api.hardware.dbcallEleReading
    await run<Readings & { reading?: Maybe<Figure[]> }>({
      start: () => $https.get(path(id)),
      result,
      mayReplyAtOnce: true,
      done(data) {
        const values = rowsOf(data?.reading)
        if (values.length) {
          if (isReverse) toast('抄表成功')
          read({ values, isReverse })
        } else if (data?.read_num !== undefined) {
          const known = [data.read_num, data.read_num_j, data.read_num_f, data.read_num_p, data.read_num_g]
          read({ values: known, isReverse })
        }
      },
    })
  }

  async function readWater() {
    if (!(await ask('您确定要获取水表最新数据吗？'))) return
    await run<{ reading?: Figure }>({
      start: () => $https.get($api.watermeterhe.callWaterMeterInfo(id)),
      result,
      done(data) {
        if (!isNothing(data?.reading)) read({ values: [data?.reading], isReverse: false })
      },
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
