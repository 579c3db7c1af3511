import { expect, test } from 'vitest'
import { electricityCharge } from '@/features/charges/electricity'
import { checkRows, listsToSend, meteredElectricity, meteredWater, periodStart } from './settlement'

const period = { start_date: '2026-03-01', end_date: '2026-03-10' }

test.each([
  [15, new Date(2026, 2, 10), '2026-02-15'],
  ['15', new Date(2026, 2, 15), '2026-03-15'],
  [20, new Date(2027, 0, 5), '2026-12-20'],
  [null, new Date(2026, 2, 1), '2026-03-01'],
  [31, new Date(2026, 2, 10), '2026-02-28'],
])('with the bill day %j, the period that contains %s began on %s', (day, now, start) => {
  expect(periodStart(day, now)).toBe(start)
})

const missing = '请完善水费[W1]的读数'
// Rows of the previous bill, or readings of the meter. A manual row names no meter.
test.each([
  [
    'two billed rows',
    {},
    [
      { device_no: 'W1', end_num: '20.5' },
      { device_no: 'W1', end_num: 25 },
    ],
    '9.50',
    '28.50',
  ],
  ['a billed row at the start reading', {}, [{ device_no: 'W1', end_num: 10 }], '20.00', '60.00'],
  ['a billed row at 0', { start_read: 0 }, [{ device_no: 'W1', end_num: '0.00' }], '', '0.00', missing],
  ['a billed row of another meter', {}, [{ device_no: 'W2', end_num: 20 }], '20.00', '60.00'],
  ['a billed row without a reading', {}, [{ device_no: 'W1', end_num: '' }], '', '0.00', missing],
  ['a manual row', {}, [{ device_no: '', use_num: 15, end_num: '25' }], '5.00', '15.00'],
  ['a manual row at 0', {}, [{ device_no: '', use_num: 15, end_num: '0.00' }], '', '0.00', missing],
  ['a manual row below the start', {}, [{ device_no: '', use_num: 5, end_num: '5' }], '', '0.00', missing],
  ['a manual row above the end', {}, [{ device_no: '', use_num: 15, end_num: 5000 }], '', '0.00', missing],
  ['a manual row without usage', {}, [{ device_no: '', use_num: 0, end_num: '25' }], '5.00', '15.00'],
  ['a blank manual row', {}, [{ device_no: '', use_num: '0.00', end_num: '0.00' }], '20.00', '60.00'],
  ['no start reading', { start_read: null }, [], '', '0.00', missing],
  ['no end reading', { read_num: '--' }, [], '', '0.00', missing],
  ['an end reading below the start', { read_num: 9 }, [], '', '0.00', missing],
  ['an end reading of three decimals', { read_num: '60.456' }, [], '50.46', '151.38'],
])('the charge for a water meter with %s', (_, meter, waterMeterList, use_num, amount, message?: string) => {
  const roomDevice = { 2: [{ device_id: 7, device_no: 'W1', start_read: '10', read_num: '30', ...meter }] }
  const rows = meteredWater(
    { contractInfo: { water_price: '3' }, billInfo: { waterMeterList }, roomDevice },
    period,
  )
  expect(rows).toMatchObject([{ use_num, amount, ...period }])
  expect(checkRows([], rows)).toBe(message)
})

test('an electric meter is priced band by band, and sent without the fields that only the form needs', () => {
  const byBand = (name: string, ...values: number[]) =>
    Object.fromEntries(['j', 'f', 'p', 'g'].map((band, index) => [`${name}_${band}`, values[index]]))
  const rows = meteredElectricity(
    {
      contractInfo: {
        electricity_mode: '2',
        ...byBand('electricity_price', 1.5, 1.25, 0.75, 0.5),
        ...byBand('electricity_service_fee', 0.25, 0.25, 0.25, 0.25),
        electricity_service_fee_name: '服务费',
      },
      billInfo: {
        // A row without a mode, and a band that was never used.
        electricMeterList: [{ device_no: 1001, ...byBand('end_num', 100, 100, 100, 0) }],
      },
      roomDevice: {
        1: [{ device_no: '1001', device_name: '电表', ...byBand('read_num', 110, 120, 130, 40) }],
      },
    },
    period,
  )
  expect(rows.map(electricityCharge)).toEqual(['107.50'])
  expect(checkRows(rows, [])).toBeUndefined()

  const { electricity_fee_list, water_fee_list } = listsToSend(rows, [])
  expect(electricity_fee_list).toMatchObject([
    { electricity_mode: 2, device_no: '1001', use_num_g: '40.00', use_num: '' },
  ])
  expect(Object.keys(electricity_fee_list[0]!)).toHaveLength(30)
  expect(water_fee_list.map(Object.values)).toEqual([Array(7).fill('')])
})

test('with two meters, a row entered by hand belongs to neither, and their usage stays empty', () => {
  const rows = meteredElectricity(
    {
      billInfo: { electricMeterList: [{ electricity_mode: 1, use_num: 15, end_num: 25 }] },
      roomDevice: { 1: ['E1', 'E2'].map((device_no) => ({ device_no, start_read: 10, read_num: 30 })) },
    },
    period,
  )
  expect(rows).toMatchObject([{ use_num: '' }, { use_num: '' }])
})

test('the usage of a band stays empty if it was billed without a reading', () => {
  const rows = meteredElectricity(
    {
      billInfo: { electricMeterList: [{ device_no: 'E1', end_num_f: 50, use_num_g: 41, end_num_g: '0.00' }] },
      roomDevice: { 1: [{ device_no: 'E1', start_read_g: 0, read_num_g: 60 }] },
    },
    period,
  )
  expect(rows).toMatchObject([{ use_num_g: '' }])
})

test.each([
  ['a single rate', 2, { electricity_mode: 1, end_num: 900 }],
  ['a single rate, with 0 by bands', 2, { electricity_mode: '1', end_num: 900, end_num_j: '0.00' }],
  ['bands, with 0 at a single rate', 1, { electricity_mode: 2, end_num: '0.00', end_num_j: 90 }],
])('a meter that was billed at %s has no usage in the other mode', (_, electricity_mode, billed) => {
  const rows = meteredElectricity(
    {
      contractInfo: { electricity_mode, electricity_price: 1, electricity_price_j: 1 },
      billInfo: { electricMeterList: [{ device_no: 'E1', ...billed }] },
      roomDevice: {
        1: [{ device_no: 'E1', start_read: 800, read_num: 1000, start_read_j: 10, read_num_j: 100 }],
      },
    },
    period,
  )
  expect(rows).toMatchObject([
    electricity_mode === 2 ? { use_num: '100.00', use_num_j: '' } : { use_num: '', use_num_j: '10.00' },
  ])
  expect(checkRows(rows, [])).toBe('请完善电费[E1]的读数')
})
