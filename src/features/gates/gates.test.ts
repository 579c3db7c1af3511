import { afterEach, expect, test, vi } from 'vitest'
import { describeOutcome, gateCommands } from './gateCommand'
import { checkConfig, configBody, readConfig } from './gateConfig'
import { resultTime } from './log'
import { checkPerson, personForm } from './person'

afterEach(() => vi.useRealTimers())

test.each([
  ['restart', 'failed', { text: '重启成功', isGood: true, isDone: true }],
  ['restart', 'pollRefused', { text: '重启失败' }],
  ['open', 'failed', { text: '开门失败' }],
  ['open', 'refused', { text: 'server message' }],
  ['open', 'timeout', { text: '操作超时，请重新操作！' }],
  ['open', 'notPollable', { text: 'server message', isGood: false, isDone: false }],
  ['saveConfig', 'notPollable', { text: 'server message', isGood: true, isDone: false }],
  ['clearPersons', 'notPollable', { text: 'server message', isGood: true, isDone: true }],
  ['deletePerson', 'notPollable', { text: 'server message', isGood: true, isDone: true }],
  ['addPerson', 'dropped', {}],
] as const)('the result shown for the command %s with the outcome %s', (name, status, expected) => {
  expect(describeOutcome(gateCommands[name], { status, msg: 'server message' } as never)).toEqual(expected)
})

test('only the settings in the form are kept', () => {
  const config = readConfig({ password: '135790', doorPassword: '246810', faceMode: 0, detectMasks: true })
  expect(Object.keys(config)).toHaveLength(25)
  expect(JSON.stringify(config)).not.toMatch(/135790|246810/)
  expect(config).toMatchObject({ faceMode: '0', cardMode: '', detectMasks: '1', openHeatMap: '0' })
})

test('each setting is sent in its own type', () => {
  const texts = { throughType: '1', recogRelay: '0', location: '', warningTemperature: '37.30' }
  const others = { faceMode: '0', retryInterval: '2.5', threshold: '', rebootEnable: '0' }
  expect(JSON.parse(JSON.stringify(configBody({ ...texts, ...others }, readConfig({}))))).toStrictEqual({
    ...texts,
    faceMode: 0,
    retryInterval: 2,
    threshold: null,
    rebootEnable: false,
  })
})

test.each([
  ['030330', '070330'],
  // The service has dropped the leading zeros.
  ['400', '070400'],
  // No restart time is set yet.
  ['', '070000'],
])('changing the day of the restart keeps its time, loaded as "%s"', (rebootTime, sent) => {
  const form = { ...readConfig({ rebootEnable: true, rebootTime }), rebootDay: '07' }
  expect(configBody({ rebootDay: '07' }, form).rebootTime).toBe(sent)
  expect(checkConfig(form)).toBeUndefined()
})

test('the day of the restart is not sent without a time', () => {
  const form = { ...readConfig({ rebootEnable: true }), rebootDay: '07', rebootClock: '' }
  expect(configBody({ rebootDay: '07' }, form)).toEqual({})
  expect(checkConfig(form)).toBe('请选择重启时刻')
  expect(checkConfig({ ...form, rebootEnable: '0' })).toBeUndefined()
})

test.each([
  ['2028-02-29T00:00+08:00', '2028-02-29', '2029-02-28'],
  ['2026-12-31T23:59+08:00', '2026-12-31', '2027-12-31'],
])('a person without dates may pass for one year from %s', (now, from, to) => {
  vi.setSystemTime(now)
  const form = personForm({ id: 1, through_date_from: null, through_date_to: '', template_img_url: null })
  expect(form).toMatchObject({ through_date_from: from, through_date_to: to, template_img_url: [] })
})

test('the check of a person returns the first error', () => {
  const form = personForm({
    id: 1,
    person_name: ' ',
    through_date_from: '2026-05-01',
    through_date_to: '2026-05-01',
  })
  for (const [message, fix] of [
    ['请输入人员姓名', { person_name: '林可' }],
    ['请选择通行起始时间', { through_moment_from: '22:00:00' }],
    ['请选择通行截止时间', { through_moment_to: '06:00:00' }],
    ['通行截止日期必需大于通行起始日期', { through_date_to: '2026-05-02' }],
    ['请上传人员照片', { template_img_url: ['a.png'] }],
  ] as const) {
    expect(checkPerson(form)).toBe(message)
    Object.assign(form, fix)
  }
  expect(checkPerson(form)).toBeUndefined()
})

test('the time of a result is shown in the time zone of the service, or as zeros', () => {
  const seconds = Date.parse('2026-03-04T05:06:07+08:00') / 1000
  expect(resultTime({ result_time: String(seconds) })).toBe('2026-03-04 05:06')
  expect(resultTime({ result_time: '0' })).toBe('0000-00-00 00:00')
})
