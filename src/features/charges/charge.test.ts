import { describe, expect, test } from 'vitest'
import { setReading, usageOf, type Reading } from './charge'
import {
  checkElectricity,
  electricityCharge,
  electricityEntry,
  withoutUnusedFigures,
  storedEntry,
} from './electricity'
import { checkWater, fromFeeInfo, setWaterFigure, toFeeInfo, waterEntry, type WaterFigure } from './water'

test.each([
  ['100', '150', '50'],
  ['100', '150.456', '50.456'],
  ['1296.30', 1418.7, '122.40'],
  [0.1, 0.4, '0.3'],
  ['', '150', '150'],
  ['100', '90', '-10'],
  ['-5', '10', '10'],
])('from %j to %j the usage is %s', (start, end, usage) => expect(usageOf(start, end)).toBe(usage))

describe('electricity', () => {
  const bands = {
    electricity_mode: '2',
    ...{ use_num_j: 10, use_num_f: '20', use_num_p: 30, use_num_g: 40 },
    ...{ price_j: '1.5', price_f: '1.25', price_p: '0.75', price_g: '0.5' },
  }
  const service = {
    service_price_j: 0.25,
    service_price_f: 0.25,
    service_price_p: 0.25,
    service_price_g: 0.25,
  }

  test.each([
    [{ use_num: 50, price: '1.5' }, '75.00'],
    [{ use_num: 1, price: '1.005' }, '1.01'],
    [{ use_num: '36.657', price: '0.561' }, '20.56'],
    [{ use_num: -10, price: '1' }, '0.00'],
    [{ use_num: 50, price: '-1' }, '0.00'],
    [{ use_num: 50, price: '1', service_price: '0.2', service_fee_name: '服务费' }, '60.00'],
    [{ use_num: 50, price: '1', service_price: '0.2', service_fee_name: '' }, '50.00'],
    [{ use_num: 1, price: '0.005', service_price: '0.005', service_fee_name: '服务费' }, '0.01'],
    [{ ...bands, use_num: 999, price: '9' }, '82.50'],
    [{ ...bands, ...service, service_fee_name: '服务费' }, '107.50'],
  ])('%j costs %s', (row, charge) => expect(electricityCharge(row)).toBe(charge))

  test.each<[object, [Reading, string][], string | number]>([
    [{}, [['start_num', '100']], ''],
    [{}, [['end_num', '150']], 150],
    [{ end_num: '150', use_num: '20' }, [['start_num', '100.1']], 49.9],
    [
      { start_num: '100', end_num: '150', use_num: 50 },
      [
        ['end_num', ''],
        ['start_num', ''],
      ],
      '',
    ],
    [{ device_no: 'A1' }, [['end_num', '9150']], ''],
    [{ device_no: 'A1', use_num: '20' }, [['end_num', '9150']], '20'],
    [{ device_no: 'A1', start_num: '9', end_num: '9150', use_num: 9141 }, [['start_num', '']], ''],
    [
      { device_no: 'A1' },
      [
        ['end_num', '9150'],
        ['start_num', '9100'],
      ],
      50,
    ],
  ])('in %j, typing %j results in the usage %j', (row, typed, usage) => {
    const entry = { ...row, ...electricityEntry(row) }
    for (const [reading, value] of typed) setReading(entry, reading, '', value)
    expect(entry.use_num).toBe(usage)
  })

  test.each([
    [{ price: '1' }, undefined],
    [{ use_num: 5, price: ' ' }, '请完善信息'],
    [{ price: '1', service_fee_name: '服务费' }, '请完善信息'],
    [{ price: '1', use_num: -0.5 }, undefined],
    [{ ...bands, ...service, service_price_p: '', service_fee_name: '服务费' }, '请完善信息'],
  ])('the error for %j: %s', (row, message) => expect(checkElectricity(electricityEntry(row))).toBe(message))

  test('a service fee is refused without its name', () => {
    const entry = electricityEntry({ price: '1', service_price: '0.2', service_fee_name: '服务费' })
    expect(checkElectricity({ ...entry, service_fee_name: ' ' })).toBe('请完善信息')
  })

  test('only the prices of the selected mode are saved, while the form keeps both', () => {
    const entry = electricityEntry({
      ...bands,
      ...service,
      price: '1',
      service_price: '0.1',
      service_fee_name: '服务费',
    })
    expect(withoutUnusedFigures(entry)).toMatchObject({ ...bands, ...service, price: '', service_price: '' })
    expect(entry.price).toBe('1')
    const single = withoutUnusedFigures({
      ...entry,
      electricity_mode: 1,
      pfjsflg_2: false,
      service_fee_name: '',
    })
    expect(single).toMatchObject({ ...service, price: '1', price_j: '', use_num_g: '' })
  })

  const unused = { price_j: '0.00', price_f: '0.00', price_p: '0.00', price_g: '0.00' }
  test.each([
    [
      'the bands',
      { electricity_mode: 1, ...unused, price: '1', use_num: '5' },
      { pfjsflg_1: true, electricity_mode: 2 },
    ],
    ['the single rate', { ...bands, price: '0.00' }, { pfjsflg_1: false, electricity_mode: 1 }],
    ['a service fee', { electricity_mode: 1, price: '1', service_price: '0.00' }, { pfjsflg_2: true }],
  ])('a stored row without %s leaves those fields of the form empty', (_, row, switched) => {
    const entry = storedEntry(row)
    expect(checkElectricity(entry)).toBeUndefined()
    expect(checkElectricity({ ...entry, ...switched })).toBe('请完善信息')
  })

  test('a stored row without a mode leaves all fields of the form empty', () => {
    expect(storedEntry({ ...bands, electricity_mode: '' })).toMatchObject({
      price: '',
      price_j: '',
      pfjsflg_1: false,
    })
  })
})

describe('water', () => {
  test.each<[Partial<Record<WaterFigure, string>>, string | number, string | number, string?]>([
    [{ price: '3', start_num: '10', end_num: '15' }, 5, '15.00'],
    [{ start_num: '10', end_num: '15', price: '0' }, 5, '0.00'],
    [{ price: '3', start_num: '10', end_num: '10' }, 0, 0],
    [{ use_num: '1', price: '0.125' }, '1', '0.13'],
    [{ use_num: '1', price: '1.005' }, '1', '1.01'],
    [{ price: '3', start_num: '10' }, -10, 0, '用水量不可为负'],
    [{ end_num: '15' }, 15, 0, '请完善信息'],
  ])('typing %j gives the usage %j and the amount %j', (typed, use_num, amount, message) => {
    const entry = waterEntry()
    for (const [figure, value] of Object.entries(typed))
      setWaterFigure(entry, figure as WaterFigure, value, { allowMissingEnd: true })
    expect(entry).toMatchObject({ use_num, amount })
    expect(checkWater(entry)).toBe(message)
  })

  test('a period may be one day, but not end before it begins', () => {
    const row = { price: 1, use_num: 1, start_date: '2026-05-01' }
    expect(checkWater(waterEntry({ ...row, end_date: '2026-05-01' }))).toBeUndefined()
    expect(checkWater(waterEntry({ ...row, end_date: '2026-04-30' }))).toBe(
      '抄读结束时间必需大于抄读起始时间',
    )
  })

  test('a charge that is opened again keeps its typed usage and its dates', () => {
    const feeInfo = {
      hot_water_price: '3',
      hot_water_fee_start: '10',
      hot_water_fee_end: '15',
      hot_water_fee_usage: '2',
      hot_water_fee_start_date: '2026-05-01',
      hot_water_fee_end_date: '2026-05-31',
    }
    const entry = fromFeeInfo('hot_water', feeInfo)
    expect(entry.amount).toBe('6.00')
    expect(toFeeInfo('hot_water', entry)).toEqual(feeInfo)
  })
})
