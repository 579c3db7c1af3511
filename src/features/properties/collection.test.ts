import { expect, test } from 'vitest'
import { collectionForm, collectionToSend, hasSavedSettings } from './collection'

test('settings count as stored once one of the fields for the payment methods is filled', () => {
  expect(hasSavedSettings(null)).toBe(false)
  expect(hasSavedSettings({ is_online: '1', huifu_user_id: '7', online_pay_method: '' })).toBe(false)
  expect(hasSavedSettings({ is_online: '0', bank_account: '6200' })).toBe(true)
})

test('stored settings fill the form, and missing ones keep what the user has typed', () => {
  const form = collectionForm(undefined)
  expect(form).toMatchObject({ is_online: '0', online_pay_method: 'huifu' })
  const typed = { ...form, wechat_account: 'mine', bank_name: 'typed' }
  const stored = { is_online: '1', online_pay_method: '', bank_name: 'stored', id: 5 }
  expect(collectionForm(stored, typed)).toEqual({ ...typed, is_online: '1', bank_name: 'stored' })
})

test('the channel is sent for online payment only', () => {
  const form = collectionForm({ is_online: '0', huifu_user_id: '7' })
  expect(collectionToSend(form)).toEqual({ ...form, online_pay_method: '' })
  expect(collectionToSend({ ...form, is_online: '1' }).online_pay_method).toBe('huifu')
})
