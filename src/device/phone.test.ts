import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { setupStorage } from '@/framework/storage'
import { deleteSharedImage, pickImages, saveImage, shareImage } from './images'
import { setupKeyboard } from './keyboard'
import { callPhone, openUrl, openMap } from './links'
import { currentPosition } from './position'
import { scanCode } from './scanner'

const phone = vi.hoisted(() => ({ isPhone: true, platform: 'android' }))
const plugin = vi.hoisted(() => ({
  openUrl: vi.fn(),
  scanBarcode: vi.fn(),
  share: vi.fn(),
  writeFile: vi.fn(),
  rmdir: vi.fn(),
  getCurrentPosition: vi.fn(),
  getPhoto: vi.fn(),
  setAccessoryBarVisible: vi.fn(),
}))
vi.mock('./platform', () => phone)
vi.mock('@capacitor/core', () => ({ registerPlugin: () => plugin }))
vi.mock('@capacitor/app-launcher', () => ({ AppLauncher: plugin }))
vi.mock('./layer', () => ({ showLayer: async () => 'camera' }))
vi.mock('@capacitor/camera', () => ({
  Camera: plugin,
  CameraSource: { Camera: 'CAMERA' },
  CameraResultType: { Base64: 'base64' },
}))
vi.mock('@capacitor/share', () => ({ Share: plugin }))
vi.mock('@capacitor/geolocation', () => ({ Geolocation: plugin }))
vi.mock('@capacitor/keyboard', () => ({ Keyboard: plugin }))
vi.mock('@capacitor/filesystem', () => ({
  Filesystem: plugin,
  Directory: { Cache: 'CACHE', ExternalStorage: 'EXTERNAL_STORAGE' },
}))

const image = new Blob(['code'], { type: 'image/png' })
const takeToasts = () => messages.toasts.splice(0).map(({ text }) => text)
let files: string[]

beforeEach(() => {
  vi.resetAllMocks()
  phone.platform = 'android'
  files = []
  plugin.writeFile.mockImplementation(async ({ directory, path }) => {
    files.push(`${directory}/${path}`)
    return { uri: `file:///${path}` }
  })
  plugin.rmdir.mockImplementation(async ({ directory, path }) => {
    const others = files.filter((file) => !file.startsWith(`${directory}/${path}/`))
    if (others.length === files.length) throw new Error('Folder does not exist')
    files = others
  })
})
afterEach(() => vi.unstubAllGlobals())

test.each([
  ['无法打开支付宝，请确认已安装', () => openUrl('alipays://platformapi/startapp')],
  ['无法打开微信，请确认已安装', () => openUrl('weixin://dl/business')],
  ['无法打开链接，请确认已安装相应的应用', () => openUrl('market://details')],
  ['无法打开地图，请先安装地图应用', () => openMap(30, 120)],
  ['无法拨号，请手动拨打400 123', () => callPhone('400 123')],
])('a message is shown if no app can open the URL: %s', async (text, open) => {
  plugin.openUrl
    .mockResolvedValueOnce({ completed: true })
    .mockResolvedValueOnce({ completed: false })
    .mockRejectedValueOnce(new Error('Invalid URL'))
  expect([await open(), takeToasts()]).toEqual([true, []])
  expect([await open(), takeToasts()]).toEqual([false, [text]])
  expect([await open(), takeToasts()]).toEqual([false, [text]])
})

test.each([
  ['OS-PLUG-BARC-0006', []],
  ['OS-PLUG-BARC-0007', ['请在手机设置中允许访问相机']],
  ['OS-PLUG-BARC-0004', ['扫码失败，请重试']],
])('a scan that ends with %s', async (code, texts) => {
  plugin.scanBarcode.mockRejectedValue({ code })
  expect([await scanCode(), takeToasts()]).toEqual([undefined, texts])
})

test('a message is shown if a picture could not be saved or shared, unless the user cancelled', async () => {
  expect([await saveImage(image, '码'), takeToasts()]).toEqual([true, []])
  plugin.writeFile.mockRejectedValueOnce(new Error('user denied permission request'))
  expect([await saveImage(image, '码'), takeToasts()]).toEqual([
    false,
    ['图片保存失败，请检查相册权限，或截屏保存'],
  ])

  phone.platform = 'ios'
  plugin.share.mockRejectedValue(new Error('Share canceled'))
  expect([await saveImage(image, '码'), await shareImage(image, '码'), takeToasts()]).toEqual([
    false,
    false,
    [],
  ])
  plugin.share.mockRejectedValue(new Error('Error sharing item'))
  expect([await shareImage(image, '码'), takeToasts()]).toEqual([false, ['分享失败，请截屏分享']])
})

test('a photo taken with the camera leaves no file on the phone', async () => {
  setupStorage(localStorage)
  plugin.getPhoto.mockResolvedValue({ base64String: btoa('photo') })
  const [photo] = (await pickImages(1)) ?? []
  expect([await photo?.text(), photo?.type]).toEqual(['photo', 'image/jpeg'])
  expect(plugin.getPhoto).toHaveBeenCalledWith(expect.objectContaining({ resultType: 'base64' }))
})

test('a shared picture stays only until the next one, or until it is deleted', async () => {
  files.push('CACHE/update.apk')
  expect(await shareImage(image, '门禁')).toBe(true)
  await shareImage(image, '账单')
  expect(plugin.share).toHaveBeenLastCalledWith({ title: '账单', files: ['file:///shared/账单.png'] })
  expect(files).toEqual(['CACHE/update.apk', 'CACHE/shared/账单.png'])
  await deleteSharedImage()
  expect(files).toEqual(['CACHE/update.apk'])
})

test('Android learns its position from the web view, an iPhone from the plugin', async () => {
  const inWebView = vi.fn((found) => found({ coords: { latitude: 39.9, longitude: 116.4 } }))
  vi.stubGlobal('navigator', { geolocation: { getCurrentPosition: inWebView } })
  plugin.getCurrentPosition.mockRejectedValue(new Error('denied'))
  expect(await currentPosition()).toEqual({
    latitude: expect.closeTo(39.9014, 3),
    longitude: expect.closeTo(116.4062, 3),
  })
  phone.platform = 'ios'
  expect(await currentPosition()).toBeUndefined()
  expect(plugin.getCurrentPosition).toHaveBeenCalledOnce()
})

test("an iPhone's keyboard can be closed, and doesn't hide the field", async () => {
  phone.platform = 'ios'
  await setupKeyboard()
  expect(plugin.setAccessoryBarVisible).toHaveBeenCalledWith({ isVisible: true })

  const field = document.body.appendChild(document.createElement('input'))
  const scroll = vi.spyOn(field, 'scrollIntoView')
  field.focus()
  for (const change of [-300, 300]) {
    vi.stubGlobal('innerHeight', innerHeight + change)
    dispatchEvent(new Event('resize'))
    expect(scroll).toHaveBeenCalledOnce()
  }
})
