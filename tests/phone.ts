import { readFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import type { Page } from '@playwright/test'
import config from '../capacitor.config'
import { expect, picture } from './app'

/** Capacitor's bridge scripts, which the Android and iOS apps run first. */
const SCRIPTS = {
  android: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
}

interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: { eventName?: string }
}
interface Request {
  url: string
  method: string
  headers: Record<string, string>
  dataType: string
  /** A form's parts come as a list, files in base64. */
  data: { key: string; value: string; contentType: string; fileName?: string }[]
}
type Entry = { key: string; value: string }
type Place = { path: string }

/** Rejects a plugin call. */
export function refuse(message: string, code?: string): never {
  throw Object.assign(new Error(message), { code })
}

/**
 * Simulates the native side of Capacitor, so that the browser runs the app with the bridge script of the Android and
 * iOS apps. The plugins respond as their source code does.
 */
export async function simulatePhone(page: Page, platform: keyof typeof SCRIPTS) {
  const preferences = new Map<string, string>()
  const secrets = new Map<string, string>()
  const files = new Map<string, Buffer>()
  /** The documents that the viewer has shown. */
  const viewed: string[] = []
  /** Console errors, and requests that bypassed the phone's native client. */
  const errors: string[] = []
  let listeners: { event: string; callbackId: string }[] = []
  let isOnline = true

  const secretOf = ({ key }: Entry) => secrets.get(key) ?? refuse('Item with given key does not exist')
  const uriOf = ({ path }: Place) => `file:///cache/${path}`

  async function request({ url, method, headers, dataType, data }: Request) {
    if (!isOnline) refuse('Unable to resolve host', 'UnknownHostException')
    const isForm = dataType === 'formData'
    if (isForm) delete headers['content-type']
    const parts = () =>
      data.map(({ key, value, contentType: mimeType, fileName: name }) => [
        key,
        name ? { name, mimeType, buffer: Buffer.from(value, 'base64') } : value,
      ])
    const body = isForm ? { multipart: Object.fromEntries(parts()) } : { data }
    const answer = await page.request.fetch(url, { method, headers, ...body })
    return { url, status: answer.status(), headers: answer.headers(), data: await answer.json() }
  }

  /** The methods of each plugin. A test may replace them, for example to deny access to the camera. */
  const plugins: Record<string, Record<string, (options: never) => unknown>> = {
    App: {},
    CapacitorHttp: { request },
    SplashScreen: { hide() {} },
    ...(platform === 'ios' && { Keyboard: { setAccessoryBarVisible() {} } }),
    Preferences: {
      keys: () => ({ keys: [...preferences.keys()] }),
      get: ({ key }: Entry) => ({ value: preferences.get(key) ?? null }),
      set: ({ key, value }: Entry) => void preferences.set(key, value),
      remove: ({ key }: Entry) => void preferences.delete(key),
    },
    SecureStoragePlugin: {
      get: (entry: Entry) => ({ value: secretOf(entry) }),
      set: ({ key, value }: Entry) => ({ value: !!secrets.set(key, value) }),
      remove: (entry: Entry) => ({ value: !!secretOf(entry) && secrets.delete(entry.key) }),
    },
    Camera: {
      getPhoto: () => ({ format: 'jpeg', base64String: picture.buffer.toString('base64') }),
      pickImages() {
        const path = uriOf({ path: 'picked.jpg' })
        files.set(path, picture.buffer)
        const webPath = path.replace('file://', `${new URL(page.url()).origin}/phone/_capacitor_file_`)
        return { photos: [{ format: 'jpeg', path, webPath }] }
      },
    },
    CapacitorBarcodeScanner: { scanBarcode: () => ({ ScanResult: '860012345678' }) },
    Filesystem: {
      getUri: (place: Place) => ({ uri: uriOf(place) }),
      mkdir: (place: Place) => void files.set(uriOf(place), Buffer.alloc(0)),
      rmdir(place: Place) {
        const inside = [...files.keys()].filter((uri) => uri.startsWith(uriOf(place)))
        if (!inside.length) refuse('Directory does not exist', 'OS-PLUG-FILE-0008')
        inside.forEach((uri) => files.delete(uri))
      },
      deleteFile: ({ path }: Place) => void files.delete(path),
      async downloadFile({ url, ...place }: Place & { url: string }) {
        const answer = await page.request.get(url)
        if (!answer.ok() || !files.has(dirname(uriOf(place)))) refuse('Error downloading file')
        files.set(uriOf(place), await answer.body())
      },
    },
    FileViewer: {
      openDocumentFromLocalPath({ path }: Place) {
        if (!files.has(path)) refuse('The file you are trying to open does not exist.', 'OS-PLUG-FLVW-0004')
        viewed.push(basename(path))
      },
    },
  }

  async function handleCall({ callbackId, pluginId, methodName, options }: Call) {
    if (methodName === 'addListener')
      return void listeners.push({ event: `${pluginId}.${options.eventName}`, callbackId })
    // -1: the call expects no reply.
    if (callbackId === '-1') return
    try {
      return { callbackId, success: true, data: await plugins[pluginId]![methodName]!(options as never) }
    } catch (error) {
      const { message, code } = error as Error & { code?: string }
      return { callbackId, success: false, error: { message, code } }
    }
  }

  const methodsOf = (plugin: object) => [
    { name: 'addListener' },
    { name: 'removeListener' },
    ...Object.keys(plugin).map((name) => ({ name, rtype: 'promise' })),
  ]
  const headers = Object.entries(plugins).map(([name, plugin]) => ({ name, methods: methodsOf(plugin) }))
  const usesNativeHttp = config.plugins.CapacitorHttp.enabled
  const nativeGlobals = {
    android: `
      androidBridge = { postMessage: (text) => post(JSON.parse(text)) }
      CapacitorHttpAndroidInterface = { isEnabled: () => ${usesNativeHttp} }`,
    ios: `
      webkit = { messageHandlers: { bridge: { postMessage: post } } }
      CapacitorNativeConfig = { httpEnabled: ${usesNativeHttp} }`,
  }
  await page.exposeFunction('callNative', handleCall)
  // The service must have another URL than the app's own files, or its requests wouldn't go through the native client.
  await page.addInitScript(`
    const post = (call) => callNative(call).then((result) => result && Capacitor.fromNative(result))
    Capacitor = { Plugins: {} }
    WEBVIEW_SERVER_URL = location.origin + '/phone'
    ${nativeGlobals[platform]}
    ${readFileSync(SCRIPTS[platform], 'utf8')}
    Capacitor.PluginHeaders = ${JSON.stringify(headers)}`)

  await page.route('**/_capacitor_http_interceptor_?*', async (route) => {
    const url = new URL(route.request().url()).searchParams.get('u')!
    if (isOnline) await route.fulfill({ response: await route.fetch({ url }) })
    else await route.abort()
  })
  await page.route('**/_capacitor_file_/**', (route) =>
    route.fulfill({ body: files.get(`file://${route.request().url().split('_capacitor_file_')[1]}`) }),
  )
  page.on('request', (one) => {
    if (['fetch', 'xhr'].includes(one.resourceType()) && !one.url().includes('/_capacitor_'))
      errors.push(`bypasses the native client: ${one.url()}`)
  })
  page.on('console', (message) => {
    const isOutage = message.text().startsWith('Failed to load resource: net::')
    if (message.type() === 'error' && !isOutage) errors.push(message.text())
  })
  page.on('pageerror', (error) => errors.push(String(error)))

  return {
    preferences,
    secrets,
    files,
    viewed,
    errors,
    plugins,
    /** Starts the app, or restarts it. */
    async start() {
      listeners = []
      await page.goto('/')
    },
    /** Connects or disconnects the service. The app's own files stay available, as on a phone. */
    async setOnline(value: boolean) {
      isOnline = value
      await page.evaluate(
        `Object.defineProperty(navigator, 'onLine', { value: ${value}, configurable: true })`,
      )
    },
    /** Emits a plugin event once there is a listener. */
    async emit(event: string, data: object) {
      const find = () => listeners.find((one) => one.event === event)
      await expect.poll(find).toBeDefined()
      const result = { ...find(), success: true, save: true, data }
      await page.evaluate(`Capacitor.fromNative(${JSON.stringify(result)})`)
    },
  }
}
