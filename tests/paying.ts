import { expect, type Page } from '@playwright/test'

/** Makes the payment on the web page, where the app leaves it, and returns to the app. */
export async function payOutside(page: Page, button: '支付' | '支付失败', open: () => Promise<unknown>) {
  const [web] = await Promise.all([page.context().waitForEvent('page'), open()])
  await web.getByRole('button', { name: button, exact: true }).click()
  await expect(web.getByText(`${button === '支付' ? '支付成功' : '支付失败'}，请返回APP`)).toBeVisible()
  await web.close()
}
