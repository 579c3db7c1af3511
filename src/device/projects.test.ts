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

const plugins = Object.keys(JSON.parse(read('package.json')).dependencies)
  .filter((name) => JSON.parse(read(`node_modules/${name}/package.json`)).capacitor)
  .sort()

test('the packages carry the version and id of the app', () => {
  const version = installedVersion()
  const code = version.replaceAll('.', '')
  // Another number of digits could lower the version code, and phones refuse to install a lower one.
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
  const listed = (path: string) =>
    values(read(path), /node_modules\/((?:@[\w-]+\/)?[\w-]+)(?:\/android)?['"]/g).sort()
  const allBut = (...others: string[]) => plugins.filter((name) => !others.includes(name))
  expect(listed('ios/App/CapApp-SPM/Package.swift')).toEqual(allBut('@capacitor-community/file-opener'))
  expect(listed('android/capacitor.settings.gradle')).toEqual(
    allBut('@capacitor/geolocation', '@capacitor/keyboard'),
  )
})

// iOS kills an app that opens the camera without a usage description.
test('the packages declare the permissions that the READMEs of their plugins require', () => {
  const guides = plugins.map((name) => read(`node_modules/${name}/README.md`)).join()
  const needs = guides.match(/NS\w+UsageDescription|uses-permission android:name="[\w.]+"/g)
  for (const need of needs!) expect(manifest + info).toContain(need)
})
