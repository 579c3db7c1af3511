import { beforeEach, expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { runOnTestPage } from '@/testing/page'
import { checkUpdate } from './update'

const phone = vi.hoisted(() => ({ isPhone: true, platform: 'android' }))
const device = vi.hoisted(() => ({ openUrl: vi.fn(), installUpdate: vi.fn(), quitApp: vi.fn() }))
vi.mock('@/device/platform', () => phone)
vi.mock('@/device/links', () => device)
vi.mock('@/device/update', () => device)
vi.mock('@/device/runtime', () => ({ ...device, installedVersion: () => '1', isOnWifi: async () => true }))

const apk_download_url = 'https://rent.example/app.apk'
const download_url = 'itms-apps://shop.example/app/1'

function offer(data: object) {
  vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ code: 200, data })))
  return checkUpdate()
}

/** Answers the open question and returns the text of its cancel button. */
async function answer(accepted: boolean) {
  const question = await vi.waitUntil(() => messages.question.value)
  question.answer(accepted)
  await vi.waitUntil(() => messages.question.value !== question)
  return question.cancel
}

beforeEach(() => {
  vi.resetAllMocks()
  runOnTestPage(() => {})
})

test.each([
  ['android', { apk_download_url, download_url }, [apk_download_url], []],
  ['android', { apk_download_url: [], download_url }, [], [download_url]],
  ['ios', { apk_download_url, download_url }, [], [download_url]],
])('%s takes the update %j', async (platform, update, installed, opened) => {
  phone.platform = platform
  await Promise.all([offer(update), answer(true)])
  expect(device.installUpdate.mock.calls.map(([url]) => url)).toEqual(installed)
  expect(device.openUrl.mock.calls.flat()).toEqual(opened)
})

test('an update with `force` "0" can be declined', async () => {
  const done = offer({ download_url, force: '0' })
  expect(await answer(false)).toBe('暂不更新')
  await done
  expect(device.quitApp).not.toHaveBeenCalled()
})

test('declining a forced update quits the app; where that is impossible, the question is repeated', async () => {
  const done = offer({ download_url, force: '1' })
  expect(await answer(false)).toBe('退出应用')
  await answer(true)
  await done
  expect(device.quitApp).toHaveBeenCalledOnce()
})

test('a check without a response shows no message', async () => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  await checkUpdate()
  expect(messages.toasts).toEqual([])
})
