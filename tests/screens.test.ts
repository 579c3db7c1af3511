import { mkdirSync, readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import { App, expect, test } from './app'
import { screens, tours } from './screens'
import { strain } from './strain'
import { nameOf, readScreen, visit, collectErrors, type Screen } from './visit'

const { SCREENS = '', PICTURES, STRAIN } = process.env
const WIDTH = 360
/** Timeout for a screen's content, in milliseconds. */
const CONTENT_TIMEOUT = 15_000

test.use({ viewport: { width: WIDTH, height: 740 } })

test('every screen has a row in screens.ts', () => {
  const listed = new Set<string>(Object.values(screens).flatMap((rows) => rows.map(({ route }) => route)))
  const built = readdirSync('src/pages', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.vue'))
    .map((file) => `pages/${file.slice(0, -'.vue'.length).replaceAll('\\', '/')}`)
  expect(built.filter((route) => route.match(SCREENS) && !listed.has(route))).toEqual([])
})

/** Elements that are wider than the screen, except inside containers that scroll or clip them. */
function tooWide(width: number) {
  const page = document.querySelector('[data-top]')!
  const isClipped = (element: Element) => {
    for (let box = element.parentElement; box && box.parentElement !== page; box = box.parentElement) {
      const { overflowX, textOverflow } = getComputedStyle(box)
      if (/auto|scroll/.test(overflowX) || textOverflow === 'ellipsis') return true
      if (box.matches('.van-swipe, .van-swipe-cell, .van-notice-bar, svg')) return true
    }
    return false
  }
  const wide = [...page.querySelectorAll('*')].filter((element) => {
    const { left, right } = element.getBoundingClientRect()
    const scrolls = element.parentElement === page && element.scrollWidth > width + 1
    const sticksOut = (right > width + 1 || left < -1) && !isClipped(element)
    return (scrolls || sticksOut) && element.checkVisibility({ visibilityProperty: true })
  })
  return wide
    .slice(-2)
    .map((one) => `too wide: <${one.localName} class="${one.classList}"> ${one.textContent.slice(0, 30)}`)
}

async function errorsOf(screen: Screen, page: Page, { errors, running }: ReturnType<typeof collectErrors>) {
  const waiting = page
    .locator('[data-top] :is([aria-busy=true], [role=progressbar], .van-loading), .loading-mask')
    .filter({ visible: true })
  let text = ''
  async function findProblem() {
    if (running.size) return 'a request gets no answer'
    if (await waiting.count()) return 'still loading'
    text = await readScreen(page)
    const isShown = typeof screen.shows === 'string' ? text.includes(screen.shows) : screen.shows.test(text)
    // STRAIN changes names and amounts, perhaps also the expected text.
    if (STRAIN ? !text.trim() : !isShown)
      return `doesn't show ${screen.shows}, but ${text.replace(/\s+/g, ' ').slice(0, 200)}`
    return running.size ? 'a request gets no answer' : undefined
  }

  try {
    if (PICTURES) await page.locator('.toast').waitFor({ state: 'hidden' })
    await visit(page, screen)
    const end = Date.now() + CONTENT_TIMEOUT
    let problem
    // The content counts only if it is still complete one frame later.
    while ((problem = (await findProblem()) ?? (await nextFrame(page).then(findProblem))) && Date.now() < end)
      await nextFrame(page)
    const wrong = /.{0,12}(undefined|NaN|\bnull\b|\[object|Invalid Date|点击重试).{0,12}/.exec(text)
    if (problem) errors.push(problem)
    if (wrong) errors.push(`shows "${wrong[0]}"`)
    errors.push(...(await page.evaluate(tooWide, WIDTH)))
  } catch (error) {
    errors.push(`not reached: ${error}`)
  }
  if (PICTURES) await saveScreenshot(screen, page, PICTURES)
  return errors.splice(0).map((error) => `${nameOf(screen)}: ${error}`)
}

const nextFrame = (page: Page) => page.evaluate(() => new Promise(requestAnimationFrame))

function saveScreenshot({ route, as }: Screen, page: Page, folder: string) {
  mkdirSync(folder, { recursive: true })
  const name = [...route.split('/').slice(1), as.side ?? 'nobody'].join('-')
  return page.screenshot({ path: `${folder}/${name}.png`, animations: 'disabled' })
}

for (const { section, who, mobile, side, rows } of tours)
  test(`the screens of ${section} open for ${who}`, async ({ page }) => {
    test.setTimeout(30_000 + rows.length * 2 * CONTENT_TIMEOUT)
    if (STRAIN) await strain(page)
    const watched = collectErrors(page)
    await new App(page).start('pages/index/placeholderindex', mobile, side)
    await page.locator('[data-top]').waitFor()
    const errors = []
    for (const screen of rows) errors.push(...(await errorsOf(screen, page, watched)))
    expect(errors).toEqual([])
  })
