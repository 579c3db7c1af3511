// Playwright can't control a browser this old, so `page` comes from Puppeteer here and has no locators.
import type { Page } from '@playwright/test'
import { canRunOldestBrowser } from '../scripts/install.js'
import { launchOldest } from '../scripts/oldest.js'
import { expect, test as base } from './app'
import { shift, shiftClock } from './day.js'
import { tours } from './screens'
import { beginVisit, nameOf, readScreen, TOP, collectErrors, type Screen, type Tap } from './visit'

const test = base.extend({
  page: async ({ baseURL, request }, use) => {
    const browser = await launchOldest()
    const page = await browser.newPage()
    page.setDefaultTimeout(15_000)
    await page.evaluateOnNewDocument(shiftClock, shift)
    // Puppeteer doesn't report the message of a logged error.
    await page.evaluateOnNewDocument(() => {
      const { error } = console
      console.error = (...parts) => error(parts.join(' '))
    })
    const goto = page.goto.bind(page)
    const playwrightNames = {
      request,
      addInitScript: page.evaluateOnNewDocument,
      goto: (to: string) => goto(baseURL + to),
    }
    await use(Object.assign(page, playwrightNames) as unknown as Page)
    await browser.close()
  },
})
test.skip(!canRunOldestBrowser, 'Chromium 83 is available only for Linux on x64')

/** Taps the first match that is visible and enabled, or fills the field with this placeholder. */
async function tap(page: Page, what: Tap) {
  if (typeof what !== 'string' && 'field' in what)
    return (await page.waitForSelector(`${TOP} [placeholder="${what.field}"]`)).type(what.text)
  const [selector, text] = typeof what === 'string' ? ['*', what] : [what.element]
  const find = () =>
    page.evaluate(
      ([area, selector, text]) => {
        const found = [...document.querySelectorAll<HTMLElement>(selector!)].find(
          (one) =>
            one.closest(area!) &&
            one.getClientRects().length &&
            !one.closest(':disabled') &&
            (!text || Array.from(one.childNodes, (part) => part.nodeValue?.trim()).includes(text)),
        )
        found?.click()
        return !!found
      },
      [`${TOP}, .van-popup`, selector, text],
    )
  await expect.poll(find, `an element for ${text ?? selector}`).toBe(true)
}

test('in Chromium 83 a landlord logs in, reads a chart, filters a list, sends a form and opens a lock', async ({
  page,
}) => {
  test.slow()
  const { errors } = collectErrors(page)
  const shows = (text: string) => expect.poll(() => readScreen(page)).toContain(text)
  const press = (element: string) => tap(page, { element })
  const type = (field: string, text: string) => tap(page, { field, text })

  await page.goto('/')
  expect(await page.evaluate(() => navigator.userAgent)).toContain('/83.')
  await press('[type=submit]')
  const toasts = () => page.$eval('.toasts', (one) => one.textContent)
  await expect.poll(toasts).toContain('请输入手机号或账号')
  await type('请输入手机号或账号', '13800000001')
  await type('请输入登录密码', '123456')
  await type('图形验证码', '1234')
  await press('[role=checkbox]')
  await press('[type=submit]')
  await tap(page, '我是物业')
  await shows('输入关键词搜索')

  await page.goto('/#/pages/index/real')
  await tap(page, '澄湖公寓')
  await page.waitForSelector(`${TOP} .chart-figures > div svg path`)

  await page.goto('/#/pages/billbox/financelist')
  await shows('收款类型：线上支付')
  await tap(page, '财务类型')
  await tap(page, '线下收款')
  const kinds = async () => [...new Set((await readScreen(page)).match(/收款类型：\S+/g))]
  await expect.poll(kinds).toEqual(['收款类型：线下收款'])

  await page.goto('/#/pages/user/feedbackbox/feedback')
  await type('反馈内容不少于6个字', '旧手机上也能提交反馈')
  await tap(page, '提交反馈')
  await shows('已收到您的反馈内容')

  // No screen shows the lock data, so read it when it is decoded.
  await page.evaluate(`{
    const { decode } = TextDecoder.prototype
    TextDecoder.prototype.decode = function (bytes) { return (window.decoded = decode.call(this, bytes)) }
  }`)
  await page.goto('/#/pages/doorlockbox/locklist')
  await tap(page, 'A座单元门')
  await expect.poll(() => page.evaluate('window.decoded')).toContain('"lock_name":"A座单元门"')
  await press('[aria-label=开关锁]')
  await shows('是否要远程开锁')

  expect(errors).toEqual([])
})

/** A page's main button is the last of these: in its bottom bar, or else a submit or primary button. */
const MAIN_BUTTON = ['.bottom-bar button', '[type=submit]', '.van-button--primary']
  .map((one) => `${TOP} ${one}:enabled`)
  .join()

const START = 'pages/index/placeholderindex'

async function checkScreen(page: Page, screen: Screen, errors: string[]) {
  await beginVisit(page, screen)
  for (const one of screen.taps ?? []) await tap(page, one)
  await page.waitForSelector(`${TOP}[data-page="${screen.redirectsTo ?? screen.route}"]`)
  await expect.poll(() => readScreen(page), 'the text of the screen').toMatch(screen.shows)

  // Waits until the page stops changing, so that late content doesn't count as an effect of the tap.
  let before = ''
  await expect
    .poll(async () => before === (before = await readScreen(page)), {
      message: 'the page stops changing',
      intervals: [500],
    })
    .toBe(true)
  const button = await page.evaluate((selector) => {
    // Marks the page, since Puppeteer doesn't report a window that only starts a download.
    window.open = () => ((document.body.id = 'opened'), null)
    const main = [...document.querySelectorAll<HTMLElement>(selector)].filter((one) => one.offsetParent).pop()
    main?.click()
    return main?.innerText
  }, MAIN_BUTTON)
  const hasReacted = async () =>
    errors.length > 0 || (await readScreen(page)) !== before || !!(await page.$('#opened'))
  if (button && !screen.isMockUp) await expect.poll(hasReacted, `a reaction to a tap on ${button}`).toBe(true)
  await expect.poll(() => page.$('.loading-mask'), 'the end of loading').toBeNull()
}

for (const { section, who, mobile, side, rows } of tours)
  test(`in Chromium 83 the screens of ${section} open for ${who}, and their main buttons react`, async ({
    app,
    page,
  }) => {
    test.setTimeout(30_000 + rows.length * 15_000)
    const { errors } = collectErrors(page)
    const all: string[] = []
    await app.start(START, mobile, side)
    for (const screen of rows) {
      // Reload, so that no message of the previous screen is left.
      await page.goto(`/#/${START}`)
      await page.reload()
      await page.waitForSelector(TOP)
      await checkScreen(page, screen, errors).catch((error) => errors.push(error.message))
      all.push(...errors.splice(0).map((error) => `${nameOf(screen)}: ${error}`))
    }
    expect(all).toEqual([])
  })
