import { describe, expect, it } from 'vitest'
import { $config } from '@/services/config'
import { createWorld } from '../../../stand-in/features'
import { lockData } from '../../../stand-in/locks/locks'
import { featuresOf } from './lock'
import { decryptLockData } from './lockData'
import { credentialText, operationLabel } from './operation'

describe('feature bits', () => {
  it.each([
    ['1', [true, false, false]],
    ['400', [false, true, false]],
    [401, [true, true, false]],
    ['800', [false, false, true]],
    ['c01', [true, true, true]],
    ['4-0 1', [true, true, false]],
    // Longer than a JavaScript number can hold exactly.
    ['FFFFFFFFFFFFFFFFF401', [true, true, false]],
  ])('are read from %s', (featureValue, [passcodes, remoteOpening, freezing]) => {
    expect(featuresOf({ lockInfo: { featureValue } })).toEqual({ passcodes, remoteOpening, freezing })
  })

  it.each([null, {}, { featureValue: '' }, { featureValue: 'xyz' }])(
    'are unknown if the lock info is %j',
    (lockInfo) => {
      expect(featuresOf({ lockInfo })).toBeUndefined()
    },
  )
})

describe('lock data', () => {
  const lock = createWorld().locks[0]!
  const sent = lockData(lock)

  it('is decrypted with the configured key', async () => {
    expect(JSON.parse((await decryptLockData(sent, $config.LOCKKEY))!).lock_name).toBe(lock.lock_name)
  })

  it.each([
    ['another key', sent, 'ANOTHERLOCKKEY02'],
    ['no key', sent, ''],
    ['half a block', sent.slice(0, 12), $config.LOCKKEY],
    ['no Base64', '锁', $config.LOCKKEY],
  ])('is undefined with %s', async (_, data, key) => {
    expect(await decryptLockData(data, key)).toBeUndefined()
  })
})

it.each([
  ['34', '123456', '密码关锁', '用密码123456开锁'],
  [7, 9001, 'IC卡开锁', '用IC卡9001开锁'],
  [12, '77', '网关开锁', '77开锁'],
  [56, null, '', ''],
])('the texts of a log entry of type %j', (record_type, keyboard_pwd, label, credential) => {
  expect(operationLabel({ record_type })).toBe(label)
  expect(credentialText({ record_type, keyboard_pwd })).toBe(credential)
})
