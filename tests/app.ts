import { randomUUID } from 'node:crypto'
import { test as base, expect, type Locator, type Page, type Request, type Route } from '@playwright/test'
import { accounts, password } from '../stand-in/account/accounts'
import type { Fault } from '../stand-in/faults'
import { shift, shiftClock } from './day.js'

export { expect }
declare global {
  interface Window {
    isGoingBack?: boolean
  }
}

type Mobile = (typeof accounts)[number]['mobile']
export type Side = 'owner' | 'tenant'

const PNG = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
export const picture = { name: 'a.png', mimeType: 'image/png', buffer: Buffer.from(PNG, 'base64') }

/** The app in the browser. Each test has stand-in data of its own, called a world. */
export class App {
  /** Apps with the same session share a world. */
  constructor(
    readonly page: Page,
    readonly session = randomUUID().replaceAll('-', ''),
  ) {}

  /** The page in front. The pages below it stay in the DOM. */
  get top() {
    return this.page.locator('[data-top]:not([class*=leave])')
  }
  get title() {
    return this.top.locator('.title-bar h1')
  }

  /** Logs in and returns the values that the app then stores. */
  private async logIn(account: Mobile, side?: Side) {
    const login = { account, password, verify_code: '1234' }
    const { token, userInfo } = await this.request('landlord/login/passwordLogin', login)
    return {
      app_token: token,
      app_user_info: userInfo,
      ...(side && { user_shenfId: { identityName: side } }),
    }
  }

  /** Opens the app at a route, logged in if an account is given. */
  async start(address = '', mobile?: Mobile, side?: Side) {
    const stored = { session: this.session, ...(mobile && (await this.logIn(mobile, side))) }
    await this.page.addInitScript((values) => {
      if (window !== top || localStorage.getItem('session')) return
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
    }, stored)
    await this.page.goto(`/#/${address}`)
  }

  /** Restarts the app in the same world, logged in with another account. */
  async restart(address: string, mobile: Mobile, side: Side) {
    const stored = await this.logIn(mobile, side)
    // A page of the same origin without the app, which could overwrite the login.
    await this.page.goto('/api/files/guides.html')
    await this.page.evaluate((values) => {
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
    }, stored)
    await this.page.goto(`/#/${address}`)
  }

  /** Opens a second app in the same world, logged in as a resident. */
  async openResidentApp(address: string, mobile: Mobile) {
    const phone = await this.page.context().browser()!.newPage()
    await phone.addInitScript(shiftClock, shift)
    const resident = new App(phone, this.session)
    await resident.start(address, mobile, 'tenant')
    return resident
  }

  /** Sends a POST request to the service without the app, in the same world. */
  async request(path: string, data: object) {
    const headers = { DMLSESSID: this.session }
    // Retries, since the server may have just closed the kept-alive connection.
    const answer = await this.page.request.post(`/api/${path}`, { headers, data, maxRetries: 2 })
    return (await answer.json()).data
  }

  /** Makes the next request to an endpoint fail, or return the given data (see stand-in/faults.ts). */
  mockReply(endpoint: string, fault: Omit<Fault, 'endpoint'>) {
    return this.request('stand-in/fault', { endpoint, ...fault })
  }

  /**
   * Holds the next request to a path, so that a test can check the loading state. Call the returned function to wait
   * for the request and release it.
   */
  async hold(path: RegExp) {
    let held: Route | undefined
    await this.page.route(path, (route) => {
      if (held) return route.fallback()
      held = route
    })
    return async () => {
      await expect.poll(() => held, `a request to ${path}`).toBeDefined()
      await held!.fallback()
    }
  }

  /** Stops the app's timers until `page.clock.resume()`. Needs `page.clock.install()`. */
  async stopClock() {
    // `pauseAt` needs a time in the future.
    await this.page.clock.pauseAt((await this.page.evaluate(() => Date.now())) + 30_000)
  }

  /** Waits until the options of the open form have loaded, which may set its values. */
  optionsLoaded() {
    return expect(this.top.getByPlaceholder('加载中…')).toHaveCount(0)
  }

  /** Expects a toast or a question with this text. */
  says(text: string | RegExp) {
    return expect(this.page.locator('.toast, .van-dialog').getByText(text).first()).toBeVisible()
  }

  // If several elements match, these methods take the last one, since popups come after the page's own elements.

  /** A button on the page in front. */
  button(name: string | RegExp) {
    return this.top.getByRole('button', { name, exact: true }).last()
  }

  /** A field, by its label or placeholder. */
  field(name: string, within = this.top) {
    return within
      .getByLabel(name, { exact: true })
      .or(within.getByPlaceholder(name, { exact: true }))
      .last()
  }

  /** Taps the elements with these names or texts, one after the other, but never the title. */
  async tap(...names: (string | RegExp)[]) {
    for (const name of names) {
      const text = this.top.getByText(name, { exact: true }).and(this.page.locator(':not(h1)'))
      await this.button(name).or(text).filter({ visible: true }).last().click()
    }
  }

  async fill(texts: Record<string, string>, within = this.top) {
    for (const [name, text] of Object.entries(texts)) await this.field(name, within).fill(text)
  }

  /** Opens a field's picker, selects these entries and confirms. */
  async pick(field: string, ...entries: string[]) {
    await this.optionsLoaded()
    await this.tap(field, ...entries)
    const wheels = this.top.getByRole('dialog')
    await wheels.getByRole('button', { name: '确认' }).click()
    await expect(wheels).toHaveCount(0)
  }

  /** Answers the question that is asked. */
  answerDialog(name = '确定') {
    return this.page.locator('.van-dialog:visible').getByRole('button', { name, exact: true }).click()
  }

  /** Taps the back arrow, once no other page is sliding out. */
  async goBack(title?: string) {
    await expect(this.page.locator('.page-pop-leave-active')).toHaveCount(0)
    await this.button('返回').click()
    if (title) await expect(this.title).toHaveText(title)
  }

  /** Taps twice, the second time after `effect` has resolved. The second touch lasts until `whileTouched` has. */
  async tapTwice(target: Locator, effect: () => Promise<unknown>, whileTouched?: () => Promise<unknown>) {
    // Waits until the page has stopped moving.
    await target.click({ trial: true })
    const { x, y, width, height } = (await target.boundingBox())!
    const client = await this.page.context().newCDPSession(this.page)
    const start = (performance.timeOrigin + performance.now()) / 1000
    // With a fixed timestamp, the app sees 0.2 s between the touches even on a busy machine.
    async function touch(timestamp: number, whileTouched?: () => Promise<unknown>) {
      const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
      await client.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp })
      await whileTouched?.()
      await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    }
    await touch(start)
    await effect()
    await touch(start + 0.2, whileTouched)
  }

  /** Pulls the page down, beginning at this height, to refresh it. */
  async pullDown(from = 200) {
    const client = await this.page.context().newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove', y: number) =>
      client.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 180, y }] })
    await touch('touchStart', from)
    for (const distance of [30, 100, 200]) await touch('touchMove', from + distance)
    await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  /** Taps a button that opens the file chooser, and selects a picture. */
  async upload(button: Locator) {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), button.click()])
    await chooser.setFiles(picture)
  }

  /** Taps a button or runs a step, and returns the body of its request: the one to `path`, or the first non-GET. */
  async sentBy(step: Locator | (() => Promise<unknown>), path?: string) {
    // Ignores the check for updates, which the app sends when it starts, and the upload of pictures.
    const isStep = (one: Request) =>
      one.method() !== 'GET' && !/\/(checkUpdate|uploadImageFile)$/.test(one.url())
    const [request] = await Promise.all([
      this.page.waitForRequest((one) => (path ? one.url().includes(path) : isStep(one))),
      typeof step === 'function' ? step() : step.click(),
    ])
    return request.postDataJSON()
  }

  /** Taps a button that opens another app, and returns the URL. */
  async urlOpenedBy(button: Locator) {
    const client = await this.page.context().newCDPSession(this.page)
    await client.send('Page.enable')
    let address = ''
    client.once('Page.frameRequestedNavigation', ({ url }) => (address = url))
    await button.click()
    await expect.poll(() => address).not.toBe('')
    return address
  }

  /** Collects the bodies of all further requests to a path. */
  requestsTo(path: string) {
    const bodies: unknown[] = []
    this.page.on('request', (request) => request.url().includes(path) && bodies.push(request.postDataJSON()))
    return bodies
  }

  stored(key: string) {
    return this.page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? 'null'), key)
  }
}

export const test = base.extend<{ app: App }>({
  context: async ({ context }, use) => {
    await context.addInitScript(shiftClock, shift)
    await context.addInitScript(() => {
      const go = history.go.bind(history)
      history.go = (steps) => {
        window.isGoingBack = true
        go(steps)
      }
      addEventListener('popstate', () => (window.isGoingBack = false))
    })
    await use(context)
  },
  page: async ({ page }, use) => {
    const goBack = page.goBack.bind(page)
    // The app ignores a back navigation for 500 ms after a page has closed by itself.
    page.goBack = async (options) => {
      await page.waitForTimeout(500)
      return goBack(options)
    }
    // After a page has closed, the app goes back in the browser's history. Loading anything before that has ended would
    // stop it, and a reload would open the closed page again.
    const historySettled = () => page.waitForFunction(() => !window.isGoingBack)
    const [goto, reload] = [page.goto.bind(page), page.reload.bind(page)]
    page.goto = (...args) => historySettled().then(() => goto(...args))
    page.reload = (...args) => historySettled().then(() => reload(...args))
    await use(page)
    // A request that the test intercepts may still be running.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  },
  app: async ({ page }, use) => use(new App(page)),
})
