import { expect, type Page } from '@playwright/test'

/** Runs `open`, which opens the payment's web page in another window, taps `button` there and closes the window. */
export async function payOutside(page: Page, button: '支付' | '支付失败', open: () => Promise<unknown>) {
  const [web] = await Promise.all([page.context().waitForEvent('page'), open()])
  await web.getByRole('button', { name: button, exact: true }).click()
  await expect(web.getByText(`${button === '支付' ? '支付成功' : '支付失败'}，请返回APP`)).toBeVisible()
  await web.close()
}
