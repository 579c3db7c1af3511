import { expect, test } from 'vitest'
import type { Fields } from '../call'
import { today } from '../dates'
import { sum } from '../money'
import { connect } from '../testing'

test('payments and refunds are listed, and add up in the reports by day and by month', async () => {
  const request = connect('demo-token-1')
  const rows = async (list: string, data: object = {}): Promise<Fields[]> =>
    (await request(list, data)).data.list
  const time = `${today()} - ${today()}`
  const sums = async () => {
    const [[day], [month]] = [
      await rows('bill.dayReport', { time }),
      await rows('bill.monthReport', { time }),
    ]
    expect({ ...day, day: undefined }).toEqual({ ...month, month: undefined, day: undefined })
    return day ?? {}
  }
  const refunds = () => rows('bill.financialList', { financial_type: 'device_refund', time })
  const before = await sums()
  // What a prepaid meter uses up must not be listed as a refund.
  expect(await refunds()).toEqual([])

  const [bill] = await rows('bill.billList', { type: 6 })
  await request('bill.confirmReceive', { amount: 100, pay_method: '4' }, bill?.id)
  const meters = await rows('hardware.getElectricMeterList', { limit: 1000 })
  const prepaid = meters.find(({ charge_type }) => charge_type === 2)
  await request('hardware.eleMeterRecharge', { amount: 50 }, prepaid?.id)
  await request('hardware.eleMeterRefund', { amount: 20 }, prepaid?.id)

  expect(await refunds()).toMatchObject([{ amount: '20.00', financial_type_text: '设备退费' }])
  const [received] = await rows('bill.financialList', { financial_type: 'bill_confirm_receive' })
  expect(received).toMatchObject({ amount: '100.00', room_name: bill?.full_room_name })
  const after = await sums()
  expect(after).toMatchObject({ device_recharge_amount: '50.00', device_refund_amount: '20.00' })
  expect(Number(after.total_amount)).toBeCloseTo(Number(before.total_amount) + 130)

  const [month] = await rows('bill.monthReport')
  const properties = await rows('property.propertyList')
  const [year, currentMonth] = today().split('-')
  const incomes = await Promise.all(
    properties.map(({ id }) => request('property.billMonthCountList', { property_id: id, year })),
  )
  const prepaidAmounts = incomes
    .flatMap(({ data }) => data as Fields[])
    .filter(({ month }) => month === Number(currentMonth))
    .flatMap(({ elePrepaidAmount, waterPrepaidAmount }) => [elePrepaidAmount, waterPrepaidAmount].map(Number))
  expect(sum(prepaidAmounts)).toBeCloseTo(month?.device_recharge_amount - month?.device_refund_amount)
})
