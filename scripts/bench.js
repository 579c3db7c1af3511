// Prints what the first load weighs and how fast pages open on a slow phone.
import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { findBrowser, goToProject, installBrowser, installPackages } from './install.js'

goToProject()
installPackages()
installBrowser()
const { build, preview } = await import('vite')
const { chromium } = await import('@playwright/test')

const SLOWDOWN = 4
const ROUNDS = 7
const median = (times) => times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)]

let isGood = true
function print(what, value, unit, limit) {
  if (value > limit) isGood = false
  console.log(
    `${what.padEnd(46)} ${value.toFixed(0).padStart(5)} ${unit}${limit ? `  (at most ${limit})` : ''}`,
  )
}

await build({ logLevel: 'warn' })
const server = await preview({ preview: { port: 0, strictPort: false }, logLevel: 'warn' })
const address = server.resolvedUrls.local[0]
const browser = await chromium.launch({ executablePath: findBrowser() })

async function openApp(landlord) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  })
  await context.addInitScript((user) => {
    if (!user) return
    localStorage.setItem('app_token', '"demo-token-1"')
    localStorage.setItem('app_user_info', JSON.stringify({ id: 1, mobile: '13800000001', personal_auth: 2 }))
    localStorage.setItem('user_shenfId', '{"identityName":"owner"}')
  }, landlord)
  return context.newPage()
}

async function weighFirstLoad(landlord) {
  const page = await openApp(landlord)
  const scripts = new Set()
  page.on(
    'response',
    (response) => response.url().endsWith('.js') && scripts.add(new URL(response.url()).pathname),
  )
  await page.goto(address, { waitUntil: 'networkidle' })
  await page.context().close()
  return [...scripts].reduce((sum, file) => sum + gzipSync(readFileSync(`dist${file}`)).length, 0) / 1000
}
print('First load, login: compressed script', await weighFirstLoad(false), 'kB', 100)
print('First load, home of a landlord: compressed script', await weighFirstLoad(true), 'kB', 100)

/** From nothing to the landlord's home, with the app already on the phone. */
async function timeStart() {
  const page = await openApp(true)
  const client = await page.context().newCDPSession(page)
  const times = []
  for (let round = 0; round <= ROUNDS; round++) {
    await client.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
    await page.goto('about:blank')
    await page.goto(address, { waitUntil: 'commit' })
    await page.getByRole('button', { name: '空置房源' }).waitFor()
    if (round) times.push(await page.evaluate(() => performance.now()))
  }
  await page.context().close()
  return median(times)
}
print(`Home opens, processor slowed ${SLOWDOWN} times`, await timeStart(), 'ms', 1500)

/** From the tap to the first frame that shows the opened page, with the page's code already on the phone. */
async function timeOpening(from, button, opened) {
  const page = await openApp(true)
  const client = await page.context().newCDPSession(page)
  const slowDown = (rate) => client.send('Emulation.setCPUThrottlingRate', { rate })
  const times = []
  for (let round = 0; round <= ROUNDS; round++) {
    await slowDown(1)
    await page.goto(`${address}#/${from}`)
    await page.reload({ waitUntil: 'networkidle' })
    const tapped = await page.getByRole('button', { name: button }).first().elementHandle()
    await slowDown(SLOWDOWN)
    const time = await page.evaluate(
      ([tapped, opened]) =>
        new Promise((resolve) => {
          const start = performance.now()
          const look = () => {
            if (!document.querySelector(opened)) return setTimeout(look)
            requestAnimationFrame(() => resolve(performance.now() - start))
          }
          tapped.click()
          look()
        }),
      [tapped, opened],
    )
    if (round) times.push(time)
  }
  await page.context().close()
  return median(times)
}
print(
  `A list page opens, processor slowed ${SLOWDOWN} times`,
  await timeOpening(
    'pages/realbox/resldata?property_id=150',
    '房间管理',
    '[data-page="pages/realbox/vacancyf"] .list',
  ),
  'ms',
  150,
)

await browser.close()
await server.close()
process.exit(isGood ? 0 : 1)
