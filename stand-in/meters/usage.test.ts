import { expect, test } from 'vitest'
import { addDays, monthOf, today } from '../dates'
import { sum } from '../money'
import { connect } from '../testing'

test('overview, days, months and single meters show the same usage', async () => {
  const request = connect('demo-token-1')
  const property_id = (await request('property.propertyList')).data.list[1].id
  const month = monthOf(today())
  const read = async (key: string, query = {}) =>
    (await request(`hardware.${key}`, { property_id, ...query })).data
  const total = (rows: { use_num: string }[]) => sum(rows.map(({ use_num }) => Number(use_num)))

  const overview = await read('deviceCountList')
  const days: Record<string, { use_num: string }>[] = await read('getDeviceDayCountList', { month })
  const [latest] = await read('getDeviceMonthCountList', { year: month.slice(0, 4) })
  const { list: meters } = await read('getElectricMeterList', { limit: 1000 })
  const logs = await Promise.all(
    meters.map(({ id }: { id: number }) => request('hardware.dayLogList', { time: month, limit: 31 }, id)),
  )

  const usage = Number(overview.electric_meter.month_use_num)
  expect(usage).toBeGreaterThan(0)
  expect([
    total(days.map((day) => day.electric_meter!)),
    total([latest.electric_meter]),
    total(logs.flatMap(({ data }) => data.list)),
  ]).toEqual([usage, usage, usage])
})

test('a meter is read by hand once a day, and switches its charge type once a month', async () => {
  const request = connect('demo-token-1')
  const [{ id, read_num }] = (await request('watermeterhe.getWaterMeterList', { keywords: '备用水表3' })).data
    .list
  const read = async (day: string, more: number) =>
    (await request('watermeterhe.sbmanualMeterReading', { day, read_num: Number(read_num) + more }, id)).code
  expect([
    await read(addDays(today(), -1), 2),
    await read(today(), 1),
    await read(today(), 5),
    await read(today(), 6),
  ]).toEqual([200, 400, 200, 400])
  expect((await request('watermeterhe.sbgetDayLogList', {}, id)).data.list.at(-1)).toMatchObject({
    use_num: '3.00',
  })

  expect((await request('watermeterhe.sbswitchChargeType', { charge_type: 2, balance: '' }, id)).code).toBe(
    200,
  )
  expect((await request('watermeterhe.sbswitchChargeType', { charge_type: 1, balance: '' }, id)).msg).toBe(
    '一个月内不可重复切换',
  )
})
