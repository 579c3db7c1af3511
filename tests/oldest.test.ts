// Playwright can't drive so old a browser, so this road goes without its page and locators.
import { expect, test } from '@playwright/test'
import { hasOldestBrowser } from '../scripts/install.js'
import { launchOldest } from '../scripts/oldest.js'
import { shift, shiftClock } from './day.js'

test('in Chromium 83 a landlord logs in, reads a chart, filters a list, sends a form and opens a lock', async ({
  baseURL,
}) => {
  test.skip(!hasOldestBrowser, 'Chromium 83 is at hand only for Linux on x64')
  test.slow()
  const browser = await launchOldest()
  try {
    expect(await browser.version()).toContain('/83.')
    const page = await browser.newPage()
    await page.evaluateOnNewDocument(shiftClock, shift)
    page.setDefaultTimeout(15_000)
    const errors: string[] = []
    page.on('pageerror', (error) => errors.push(error.message))
    page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))

    const top = '[data-top]:not([class*=leave])'
    const shown = () =>
      page.evaluate((top: string) => document.querySelector<HTMLElement>(top)?.innerText ?? '', top)
    const find = (selector: string) => page.waitForSelector(`${top} ${selector}`)
    const press = async (selector: string) =>
      (await find(selector))!.evaluate((one) => (one as HTMLElement).click())
    const type = async (hint: string, text: string) => (await find(`[placeholder="${hint}"]`))!.type(text)
    async function tap(text: string) {
      const found = await page.waitForXPath(`//*[@data-top]//*[text()[normalize-space()="${text}"]]`)
      await found!.evaluate((one) => (one as HTMLElement).click())
    }

    await page.goto(baseURL!)
    await press('[type=submit]')
    await page.waitForXPath('//*[@role="status"]//*[contains(text(), "请输入手机号或账号")]')
    await type('请输入手机号或账号', '13800000001')
    await type('请输入登录密码', '123456')
    await type('图形验证码', '1234')
    await press('[role=checkbox]')
    await press('[type=submit]')
    await tap('我是物业')
    await expect.poll(shown).toContain('输入关键词搜索')

    await page.goto(`${baseURL}/#/pages/index/real`)
    await tap('澄湖公寓')
    await find('.chart-figures > div svg path')

    await page.goto(`${baseURL}/#/pages/billbox/financelist`)
    await expect.poll(shown).toContain('收款类型：线上支付')
    await tap('财务类型')
    await tap('线下收款')
    const kinds = async () => [...new Set((await shown()).match(/收款类型：\S+/g))]
    await expect.poll(kinds).toEqual(['收款类型：线下收款'])

    await page.goto(`${baseURL}/#/pages/user/feedbackbox/feedback`)
    await type('反馈内容不少于6个字', '旧手机上也能提交反馈')
    await tap('提交反馈')
    await page.waitForXPath('//*[contains(text(), "已收到您的反馈内容")]')

    // No screen shows the lock data, so it is caught as it is decoded.
    await page.evaluate(`{
      const { decode } = TextDecoder.prototype
      TextDecoder.prototype.decode = function (bytes) { return (window.decoded = decode.call(this, bytes)) }
    }`)
    await page.goto(`${baseURL}/#/pages/doorlockbox/locklist`)
    await tap('A座单元门')
    await expect.poll(() => page.evaluate('window.decoded')).toContain('"lock_name":"A座单元门"')
    await press('[aria-label=开关锁]')
    await page.waitForXPath('//*[contains(text(), "是否要远程开锁")]')

    expect(errors).toEqual([])
  } finally {
    await browser.close()
  }
})
