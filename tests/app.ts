import { randomUUID } from 'node:crypto'
import { test as base, expect, type Locator, type Page, type Request, type Route } from '@playwright/test'
import { accounts, password } from '../stand-in/account/accounts'
import type { Fault } from '../stand-in/faults'
import { shift, shiftClock } from './day.js'

export { expect }
type Mobile = (typeof accounts)[number]['mobile']
export type Side = 'owner' | 'tenant'

const PNG = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
export const picture = { name: 'a.png', mimeType: 'image/png', buffer: Buffer.from(PNG, 'base64') }

/** The app in the browser, with a world of the stand-in service for this test alone. */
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

  /** What the phone has stored after a login. */
  private async logIn(account: Mobile, side?: Side) {
    const login = { account, password, verify_code: '1234' }
    const { token, userInfo } = await this.request('landlord/login/passwordLogin', login)
    return {
      app_token: token,
      app_user_info: userInfo,
      ...(side && { user_shenfId: { identityName: side } }),
    }
  }

  /** Starts the app at an address, for one of the service's accounts or nobody. */
  async start(address = '', mobile?: Mobile, side?: Side) {
    const stored = { session: this.session, ...(mobile && (await this.logIn(mobile, side))) }
    await this.page.addInitScript((values) => {
      if (window !== top || localStorage.getItem('session')) return
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
    }, stored)
    await this.page.goto(`/#/${address}`)
  }

  /** Starts the app anew in the same world, for another account. */
  async restart(address: string, mobile: Mobile, side: Side) {
    const stored = await this.logIn(mobile, side)
    await this.page.goto('/unsupported.html')
    await this.page.evaluate((values) => {
      for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value))
    }, stored)
    await this.page.goto(`/#/${address}`)
  }

  /** A resident's phone beside this one, in the same world. */
  async beside(address: string, mobile: Mobile) {
    const phone = await this.page.context().browser()!.newPage()
    await phone.addInitScript(shiftClock, shift)
    const resident = new App(phone, this.session)
    await resident.start(address, mobile, 'tenant')
    return resident
  }

  /** Asks the service itself, in the same world. */
  async request(path: string, data: object) {
    const headers = { DMLSESSID: this.session }
    // The server may just have closed a connection that was kept.
    const answer = await this.page.request.post(`/api/${path}`, { headers, data, maxRetries: 2 })
    return (await answer.json()).data
  }

  /** Makes one of the next requests fail in the given way (see stand-in/faults.ts). */
  fault(endpoint: string, fault: Omit<Fault, 'endpoint'>) {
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
  choicesLoaded() {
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

  /** A field, by its label or the hint inside. */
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
    await this.choicesLoaded()
    await this.tap(field, ...entries)
    const wheels = this.top.getByRole('dialog')
    await wheels.getByRole('button', { name: '确认' }).click()
    await expect(wheels).toHaveCount(0)
  }

  /** Answers the question that is asked. */
  answer(name = '确定') {
    return this.page.locator('.van-dialog:visible').getByRole('button', { name, exact: true }).click()
  }

  /** Taps the back arrow, once no other page is sliding out. */
  async goBack(title?: string) {
    await expect(this.page.locator('.page-pop-leave-active')).toHaveCount(0)
    await this.button('返回').click()
    if (title) await expect(this.title).toHaveText(title)
  }

  /** Taps twice. The second touch follows when `effect` has resolved. */
  async tapTwice(target: Locator, effect: () => Promise<unknown>) {
    // Waits until the page has stopped moving.
    await target.click({ trial: true })
    const { x, y, width, height } = (await target.boundingBox())!
    const screen = await this.page.context().newCDPSession(this.page)
    const start = (performance.timeOrigin + performance.now()) / 1000
    // With a fixed timestamp, the app sees 0.2 s between the touches even on a busy machine.
    async function touch(timestamp: number) {
      const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
      await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp })
      await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
    }
    await touch(start)
    await effect()
    await touch(start + 0.2)
  }

  /** Taps a button that opens the file chooser, and selects a picture. */
  async upload(button: Locator) {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), button.click()])
    await chooser.setFiles(picture)
  }

  /** The body of the request that a tap or a step sends: the one to `path`, or the first that isn't a GET. */
  async sentBy(step: Locator | (() => Promise<unknown>), path?: string) {
    // Ignores the check for updates, which the app sends when it starts.
    const isStep = (one: Request) => one.method() !== 'GET' && !one.url().endsWith('checkUpdate')
    const [request] = await Promise.all([
      this.page.waitForRequest((one) => (path ? one.url().includes(path) : isStep(one))),
      typeof step === 'function' ? step() : step.click(),
    ])
    return request.postDataJSON()
  }

  /** The URL with which a tap opens another app. */
  async opensApp(button: Locator) {
    const browser = await this.page.context().newCDPSession(this.page)
    await browser.send('Page.enable')
    let address = ''
    browser.once('Page.frameRequestedNavigation', ({ url }) => (address = url))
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
    await use(context)
  },
  page: async ({ page }, use) => {
    const goBack = page.goBack.bind(page)
    // The app ignores a back navigation for 500 ms after a page has closed by itself.
    page.goBack = async (options) => {
      await page.waitForTimeout(500)
      return goBack(options)
    }
    await use(page)
    // A request that the test intercepts may still be running.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  },
  app: async ({ page }, use) => use(new App(page)),
})
