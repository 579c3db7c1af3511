import { beforeEach, expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { runOnTestPage } from '@/testing/page'
import { checkUpdate } from './update'

const phone = vi.hoisted(() => ({ isPhone: true, platform: 'android' }))
const plugin = vi.hoisted(() => ({
  addListener: async () => ({ remove() {} }),
  downloadFile: async () => {},
  getUri: async () => ({ uri: 'file:///cache/update.apk' }),
  open: vi.fn(async () => {}),
}))
vi.mock('@/device/platform', () => phone)
vi.mock('@/device/runtime', () => ({ installedVersion: () => '1', isOnWifi: async () => true }))
vi.mock('@capacitor/core', () => ({ Capacitor: { convertFileSrc: () => '/cache/update.apk' } }))
vi.mock('@capacitor/filesystem', () => ({ Filesystem: plugin, Directory: {} }))
vi.mock('@capacitor-community/file-opener', () => ({ FileOpener: plugin }))

const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()
beforeEach(() => {
  vi.clearAllMocks()
  messages.toasts.splice(0)
  runOnTestPage(() => {})
})

test.each([
  ['android', plugin.open],
  ['web', save],
])('%s installs only the package whose digest the service gives', async (platform, install) => {
  phone.platform = platform
  const update = {
    apk_download_url: 'https://localhost/app.apk',
    digest: '2cf24dba5fb0a30e26e83b2ac5b9e29e1b161e5c1fa7425e73043362938b9824',
  }
  async function takeUpdate(file: string) {
    vi.stubGlobal(
      'fetch',
      async (url: string) =>
        new Response(url.endsWith('.apk') ? file : JSON.stringify({ code: 200, data: update })),
    )
    checkUpdate()
    const question = await vi.waitUntil(() => messages.question.value)
    question.answer(true)
  }

  await takeUpdate('hello!')
  await vi.waitUntil(() => messages.toasts.some(({ text }) => text === '更新失败'), 10_000)
  expect(install).not.toHaveBeenCalled()
  await takeUpdate('hello')
  await vi.waitUntil(() => install.mock.calls.length, 10_000)
})
