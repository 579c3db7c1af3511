import { expect, test } from 'vitest'
import { connect } from '../testing'

async function withMeter(device_no: string) {
  const request = connect('demo-token-1')
  const [property] = (await request('property.propertyList')).data.list
  const meter = { device_no, device_name: '新表', initial_number: 100, beilv: 1, charge_type: 1 }
  await request('hardware.electricMeterInfo', { property_id: property.id, is_smart_meter: 1, data: [meter] })
  const [{ id }] = (await request('hardware.getElectricMeterList', { keywords: device_no })).data.list

  /** Starts a command and returns the answers to its first three polls. */
  async function polls(key: string, body = {}) {
    const { request_id } = (await request(`hardware.${key}`, body, id)).data
    const poll = async () => (await request('hardware.processResult', { request_id })).data
    return [await poll(), await poll(), await poll()]
  }
  return { polls, request: (key: string, body = {}) => request(`hardware.${key}`, body, id) }
}

test.each([
  ['A1', [0, 1, 1], 2, '1'],
  ['A1N', [undefined, 1, 1], 2, '1'],
  ['A1F', [0, 2, 2], 1, '2'],
  ['A1S', [0, 0, 0], 1, '0'],
])(
  'the command to cut the power of meter %s succeeds, fails or waits as its number says',
  async (number, statuses, device_status, logged) => {
    const { request, polls } = await withMeter(number)
    expect((await request('turnOffDevice', { on_off_password: '1' })).msg).toBe('通断密码错误')
    const answers = await polls('turnOffDevice', { on_off_password: '123456' })
    expect(answers.map((answer) => answer?.status)).toEqual(statuses)
    expect((await request('dbElectricMeterDetail')).data).toMatchObject({ device_status })
    expect((await request('operateLogList')).data.list).toMatchObject([
      { operate_type: 'off', status: logged },
    ])
  },
)

test('a second reading within a minute is returned at once', async () => {
  const { request, polls } = await withMeter('A1')
  const [, answer] = await polls('dbcallEleReading')
  expect(answer.data.reading).toEqual(['100.00', '10.00', '30.00', '35.00', '25.00'])
  expect((await request('dbcallEleReading')).data).toMatchObject({ status: 1, data: { read_num_g: '25.00' } })
})
