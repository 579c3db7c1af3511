import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from '@playwright/test'
import { expect, test } from './app'

const failures: Record<string, (page: Page) => Promise<unknown>> = {
  'cannot be parsed': (page) =>
    page.route('**/assets/*.js', (route) =>
      route.fulfill({ contentType: 'text/javascript', body: 'a ?!= b' }),
    ),
  'is missing': (page) => page.route('**/assets/*.js', (route) => route.abort()),
  'throws at its start': (page) =>
    page.addInitScript(() =>
      Object.defineProperty(window, 'history', {
        get() {
          throw new Error('no history')
        },
      }),
    ),
}

for (const [how, arrange] of Object.entries(failures))
  test(`an app that ${how} hides the splash screen and shows a message`, async ({ page }) => {
    const calls: string[] = []
    await page.exposeFunction('nativePromise', (plugin: string, step: string) =>
      calls.push(`${plugin}.${step}`),
    )
    await page.addInitScript(`window.Capacitor = { getPlatform: () => 'web', nativePromise }`)
    await arrange(page)
    await page.goto('/')
    await expect(page.getByRole('alert')).toContainText('应用无法启动')
    await expect.poll(() => calls).toContain('SplashScreen.hide')
  })

test('the app runs in a browser without local storage', async ({ app, page }) => {
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new Error('no store')
      },
    }),
  )
  await page.goto('/')
  await app.fill({ 请输入手机号或账号: '13800000004', 请输入登录密码: '123456', 图形验证码: '1234' })
  await page.getByRole('checkbox').click()
  await app.tap('登录')
  await expect(app.top).toHaveAttribute('data-page', 'pages/tenantbox/tenantnav')
})

test('the page for outdated web views starts the app once if the engine is new enough', async ({ page }) => {
  await page.goto('/unsupported.html')
  await expect(page).toHaveURL(/pages\/login\/login/)
  await page.goto('/unsupported.html')
  await expect(page.getByText('应用无法启动')).toBeVisible()
})

test('a card is shared only if its image can be fetched from the other host', async ({ app, page }) => {
  const host = createServer((request, response) => {
    if (request.url === '/open') response.setHeader('access-control-allow-origin', '*')
    response.setHeader('content-type', 'image/svg+xml')
    response.end(
      '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"><path d="M0 0h1v1H0" fill="red"/></svg>',
    )
  })
  await new Promise<void>((resolve) => host.listen(0, resolve).unref())
  async function shareWith(path: string) {
    const src = `http://127.0.0.1:${(host.address() as AddressInfo).port}${path}`
    await app.top.locator('.pass').evaluate((card, src) => {
      card.innerHTML = `<img src="${src}" style="width: 100%">`
      return card.querySelector('img')!.decode()
    }, src)
    await app.tap('分享给访客')
  }

  await app.start('pages/tenantbox/guardbox/guard_list', '13800000003', 'tenant')
  await app.tap('A座大门入口')
  await app.top.locator('.code').filter({ hasText: '妈妈' }).click()
  await app.tap('生成二维码')
  await shareWith('/closed')
  await app.says('图片生成失败，请截屏分享')

  const download = page.waitForEvent('download')
  await shareWith('/open')
  const file = readFileSync(await (await download).path())
  const colour = await page.evaluate(async (bytes) => {
    const picture = await createImageBitmap(new Blob([new Uint8Array(bytes)]))
    const context = new OffscreenCanvas(1, 1).getContext('2d')!
    context.drawImage(picture, -picture.width / 2, -picture.height / 2)
    return [...context.getImageData(0, 0, 1, 1).data].map((part) => Math.round(part / 255))
  }, Array.from(file))
  expect(colour).toEqual([1, 0, 0, 1])
  host.close()
})
