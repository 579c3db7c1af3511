// The hardest case for the layout of a screen: long names, large amounts, a large font, and a phone with a notch.
import type { Page } from '@playwright/test'

const CHINESE = '杭州市西湖区文三路梧桐里国际青年人才公寓二期东区'.repeat(2)
const LATIN = 'WutongliInternationalApartmentsBuildingB2'
const isName = /(name|title|address)$/i
const isAmount = /amount|money|price|fee$|rent$|deposit$|balance|income/i

/** Extends names to forty characters, every second one with a long Latin word, and amounts to ten digits. */
function stretched(answer: string) {
  let nameCount = 0
  return JSON.stringify(JSON.parse(answer), (key, value) => {
    if (isName.test(key) && typeof value === 'string' && value)
      return (value + (nameCount++ % 2 ? LATIN : CHINESE)).slice(0, 40)
    const isFigure = typeof value === 'number' || /^\d+\.\d+$/.test(value)
    if (isAmount.test(key) && !/_(id|type|status|method)$|^is_/.test(key) && isFigure)
      return typeof value === 'number' ? 98765432.19 : '98765432.19'
    return value
  })
}

/** Android's text zoom enlarges every font and line height, and nothing else. */
const zoomed = (styles: string) =>
  styles.replace(/([\w-]*(?:font-size|line-height|--size-)[\w-]*|font):[^;}]+/g, (declaration) =>
    declaration.replace(/([\d.]+)px/g, (_, size) => `${size * 1.3}px`),
  )

const INSETS = ':root:root:root { --status-bar: 47px; --safe-bottom: 34px }'

export async function strain(page: Page) {
  await page.route(/\.css$|\/api\/(?!files\/)/, async (route) => {
    try {
      const response = await route.fetch()
      const text = await response.text()
      const isStyle = route.request().url().endsWith('.css')
      await route.fulfill({ response, body: isStyle ? zoomed(text) + INSETS : stretched(text) })
    } catch {
      await route.abort().catch(() => {})
    }
  })
}
