import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import config from '../../capacitor.config'
import { installedVersion } from './runtime'

const read = (path: string) => readFileSync(path, 'utf8')
const gradle = read('android/app/build.gradle')
const manifest = read('android/app/src/main/AndroidManifest.xml')
const xcode = read('ios/App/App.xcodeproj/project.pbxproj')
const info = read('ios/App/App/Info.plist')

const values = (text: string, pattern: RegExp) => [
  ...new Set([...text.matchAll(pattern)].map((match) => match[1])),
]

test('the packages carry the version and id of the app', () => {
  const version = installedVersion()
  const code = version.replaceAll('.', '')
  // With any other count of digits the next code could be lower, and phones would refuse the package.
  expect(version).toMatch(/^\d\.\d\.\d\d$/)
  expect(version.split('.').map(Number).join('.')).toBe(JSON.parse(read('package.json')).version)

  expect(values(gradle, /versionName "(.+)"/g)).toEqual([version])
  expect(values(gradle, /versionCode (\d+)/g)).toEqual([code])
  expect(values(gradle, /applicationId "(.+)"/g)).toEqual([config.appId])
  expect(values(xcode, /MARKETING_VERSION = (.+);/g)).toEqual([version])
  expect(values(xcode, /CURRENT_PROJECT_VERSION = (.+);/g)).toEqual([code])
  expect(values(xcode, /PRODUCT_BUNDLE_IDENTIFIER = (.+);/g)).toEqual([config.appId])
})

test('the packages contain the plugins that their phones can use (otherwise run `npx cap sync`)', () => {
  const plugins = Object.keys(JSON.parse(read('package.json')).dependencies)
    .filter((name) => JSON.parse(read(`node_modules/${name}/package.json`)).capacitor)
    .sort()
  const listed = (path: string) =>
    values(read(path), /node_modules\/((?:@[\w-]+\/)?[\w-]+)(?:\/android)?['"]/g).sort()
  const allBut = (...others: string[]) => plugins.filter((name) => !others.includes(name))
  expect(listed('ios/App/CapApp-SPM/Package.swift')).toEqual(allBut('@capacitor-community/file-opener'))
  expect(listed('android/capacitor.settings.gradle')).toEqual(
    allBut('@capacitor/geolocation', '@capacitor/keyboard'),
  )
})

test('the packages ask for what the app may use', () => {
  const permissions = values(
    manifest,
    /android:name="android\.(?:permission|hardware)\.([\w.]+)"(?! tools:node="remove")/g,
  )
  expect(permissions.sort()).toEqual([
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'CAMERA',
    'FLASHLIGHT',
    'GET_ACCOUNTS',
    'INTERNET',
    'MOUNT_UNMOUNT_FILESYSTEMS',
    'READ_CONTACTS',
    'READ_EXTERNAL_STORAGE',
    'READ_LOGS',
    'READ_PHONE_STATE',
    'REQUEST_INSTALL_PACKAGES',
    'VIBRATE',
    'WAKE_LOCK',
    'WRITE_CONTACTS',
    'WRITE_EXTERNAL_STORAGE',
    'WRITE_SETTINGS',
    'camera',
    'camera.autofocus',
  ])

  const texts = Object.fromEntries(
    [...info.matchAll(/<key>NS(\w+)UsageDescription<\/key>\s*<string>(.+)<\/string>/g)].map(
      ([, key, text]) => [key, text],
    ),
  )
  const location = 'Domolia需要访问位置用于获取房源位置信息和您附近的地点信息'
  expect(texts).toEqual({
    Camera: '拍摄图片完善个人信息',
    LocationAlways: location,
    LocationAlwaysAndWhenInUse: location,
    LocationWhenInUse: location,
    PhotoLibrary: '从相册中选择图片完善个人信息',
    PhotoLibraryAdd: '将二维码等图片保存到相册',
  })
})
