// The format of the rows in screens.ts, and how a test opens such a screen.
import { expect, type Locator, type Page, type Request } from '@playwright/test'
import type { RouteName } from '../src/framework'
import { createWorld } from '../stand-in/features'
import type { App, Side } from './app'

export interface Visitor {
  mobile?: Parameters<App['start']>[1]
  side?: Side
}
export const nobody: Visitor = {}
export const landlord: Visitor = { mobile: '13800000001', side: 'owner' }
export const resident: Visitor = { mobile: '13800000003', side: 'tenant' }
export const newcomer: Visitor = { mobile: '13800000005', side: 'tenant' }

export type Query = (seeded: Seeded) => Record<string, string | number>

/** A whole text to tap, an element to tap (by selector), or a field to fill (by label or placeholder). */
export type Tap = string | { element: string } | { field: string; text: string }
export const firstRow: Tap = { element: '.list-row > *' }

export interface Screen {
  route: RouteName
  as: Visitor
  /** A text that appears only with the content. Placeholders and the values of fields count, the title doesn't. */
  shows: string | RegExp
  /** The query of the page that is opened first: `from`, or else the screen itself. */
  query?: Query
  /** The page to start on, if the screen needs a record or value from it. `taps` lead from there to the screen. */
  from?: RouteName
  taps?: Tap[]
  /** The route to which the screen redirects at once. */
  redirectsTo?: RouteName
  /** Its main button has no action. */
  isMockUp?: true
  /** Runs in the browser first, for a screen that needs an object which the browser lacks. */
  prepare?: () => unknown
}

/** The first row that has these fields, or passes this test. */
export function first<T extends object>(rows: T[], wanted: Partial<T> | ((row: T) => unknown) = {}) {
  const hasFields = (row: T) => Object.entries(wanted).every(([key, value]) => row[key as keyof T] === value)
  const row = rows.find(typeof wanted === 'function' ? wanted : hasFields)
  if (!row) throw new Error('The seeded world has no such row')
  return row
}

let cachedWorld: ReturnType<typeof createWorld> | undefined

/** The initial data of the stand-in service, to look up ids. */
export const seededWorld = () => (cachedWorld ??= createWorld())

/** The initial data, with some records that the visitor may see. */
function seededFor({ mobile, side }: Visitor, origin: string) {
  const world = seededWorld()
  const user = first(world.users, { mobile })
  const isOwn = (id: number) => first(world.properties, { id }).owner_id === user.id
  const contracts = world.contracts.filter(({ property_id, lessee_info }) =>
    side === 'owner' ? isOwn(property_id) : lessee_info.some((lessee) => lessee.mobile === mobile),
  )
  return {
    world,
    user,
    /** Where the app and the service's files are served. */
    origin,
    /** A running contract, with its room and property. */
    get contract() {
      return first(contracts, { status: '2' })
    },
    get room() {
      return first(world.rooms, { id: this.contract.room_id })
    },
    get property() {
      return first(world.properties, { id: this.contract.property_id })
    },
    /** An unpaid bill. */
    get bill() {
      return first(
        world.bills,
        (bill) => bill.status === '1' && contracts.some(({ id }) => id === bill.contract_id),
      )
    },
    /** An unpaid bill with electricity and water. */
    get meteredBill() {
      return first(
        world.bills,
        (bill) =>
          bill.status === '1' &&
          bill.electricity_fee_list.length &&
          bill.water_fee_list.length &&
          contracts.some(({ id }) => id === bill.contract_id),
      )
    },
    get repair() {
      return first(world.repairs, (one) =>
        side === 'owner' ? isOwn(one.property_id) : one.user_id === user.id,
      )
    },
    get message() {
      return first(world.messages, { user_id: user.id, side })
    },
  }
}
export type Seeded = ReturnType<typeof seededFor>

type Visit = Omit<Screen, 'shows'>

export const nameOf = ({ route, as }: Screen) => `${route} (${as.side ?? 'nobody'})`

/** The page in front. The pages below it stay in the DOM. */
export const TOP = '[data-top]:not([class*=leave])'

/** All text on the page in front, except its title, and in popups, toasts and embedded pages. */
export async function readScreen(page: Page) {
  const framed = page
    .mainFrame()
    .childFrames()
    .map((frame) => frame.evaluate(() => document.documentElement.textContent).catch(() => ''))
  const own = page.evaluate((top) => {
    const parts = document.querySelectorAll<HTMLElement>(`${top} > :not(.title-bar), .van-popup, .toast`)
    return [...parts]
      .filter((part) => part.getClientRects().length)
      .flatMap((part) => [
        part.innerText,
        ...[...part.querySelectorAll<HTMLInputElement>('input, textarea')].map(
          (one) => one.value || one.placeholder,
        ),
      ])
      .join('\n')
  }, TOP)
  return (await Promise.all([own, ...framed])).join('\n')
}

/** Collects errors, including refusals whose message matches `refusals`, and the requests that are still running. */
export function collectErrors(page: Page, refusals = /接口不存在|服务器错误/) {
  const errors: string[] = []
  const running = new Set<Request>()
  page.on('pageerror', (error) => errors.push(`throws ${error.message}`))
  page.on('console', (message) => message.type() === 'error' && errors.push(`logs ${message.text()}`))
  page.on('request', (request) => /fetch|script/.test(request.resourceType()) && running.add(request))
  page.on('requestfailed', (request) => running.delete(request))
  page.on('requestfinished', async (request) => {
    if (!running.has(request)) return
    const read = async () => (await request.response())?.json()
    const answer = await read().catch(() => {})
    if (answer && answer.code !== 200 && refusals.test(answer.msg))
      errors.push(`${request.url()}: ${answer.msg}`)
    running.delete(request)
  })
  return { errors, running }
}

/** Opens the screen's first page by restoring a history entry, as a reload does: a link can't open every page. */
export async function beginVisit(page: Page, screen: Visit) {
  if (screen.prepare) await page.evaluate(screen.prepare)
  await page.evaluate(
    ({ route, query }) => {
      history.replaceState({ query }, '', `#/${route}`)
      dispatchEvent(new PopStateEvent('popstate', { state: history.state }))
    },
    {
      route: screen.from ?? screen.route,
      query: screen.query?.(seededFor(screen.as, new URL(page.url()).origin)),
    },
  )
}

/** Opens a screen and performs its `taps`. */
export async function visit(page: Page, screen: Visit) {
  await beginVisit(page, screen)
  const area = page.locator(`${TOP}, .van-popup`)
  const shown = (found: Locator) => found.filter({ visible: true }).first()
  for (const tap of screen.taps ?? []) {
    if (typeof tap === 'string') await shown(area.getByText(tap, { exact: true })).click()
    else if ('element' in tap) await shown(area.locator(tap.element)).click()
    else await shown(area.getByLabel(tap.field).or(area.getByPlaceholder(tap.field))).fill(tap.text)
  }
  await expect(page.locator(TOP)).toHaveAttribute('data-page', screen.redirectsTo ?? screen.route)
}
