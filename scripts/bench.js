// Prints how long the app takes to start, to open a list and to scroll on a slow phone. Starts and lists are measured
// up to the first frame with real content. `npm run bench -- http://localhost:4300` also measures the build at that
// URL, for comparison.
import { setTimeout as sleep } from 'node:timers/promises'
import { gzipSync } from 'node:zlib'
import { findBrowser, goToProject, installBrowser, installPackages } from './install.js'

goToProject()
installPackages()
installBrowser()
const { build, preview } = await import('vite')
const { chromium } = await import('@playwright/test')

const SLOWDOWN = 4
const RUNS = 11
/** Compressed size in kB. */
const START_SCRIPT_LIMIT = 150
const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

await build({ logLevel: 'warn' })
const server = await preview({ preview: { port: 0, strictPort: false }, logLevel: 'warn' })
const addresses = [server.resolvedUrls.local[0], ...process.argv.slice(2)].map((url) => new URL(url).href)
const browser = await chromium.launch({ executablePath: findBrowser() })

/** Runs in the browser before the app: logs in and defines the measurement. */
function prepare({ id, side, content }) {
  localStorage.setItem('app_token', `"demo-token-${id}"`)
  localStorage.setItem('app_user_info', JSON.stringify({ id, personal_auth: 2 }))
  localStorage.setItem('user_shenfId', JSON.stringify({ identityName: side }))

  window.timeToContent = (start) =>
    new Promise((resolve) => {
      const observer = new MutationObserver(() => {
        const found = [...document.querySelectorAll(content.selector)]
        if (!found.some((one) => new RegExp(content.text).test(one.textContent) && !one.closest('.waiting')))
          return
        observer.disconnect()
        // A timeout set in an animation frame runs after that frame has been drawn.
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)))
      })
      observer.observe(document, { childList: true, subtree: true, characterData: true, attributes: true })
    })
  if (!content.tap) window.startDuration = window.timeToContent(performance.now())
}

async function openApp(address, scenario) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
  })
  await context.addInitScript(`location.protocol === 'http:' && (${prepare})(${JSON.stringify(scenario)})`)
  const page = await context.newPage()
  const client = await context.newCDPSession(page)
  const slowDown = (rate) => client.send('Emulation.setCPUThrottlingRate', { rate })
  const { from, tap } = scenario.content

  /** Returns the milliseconds from the tap, or from the arrival of the app's HTML, until the content is there. */
  async function run(beforeLoad = () => {}) {
    await slowDown(1)
    await page.goto('about:blank')
    if (tap) await page.goto(`${address}#/${from}`, { waitUntil: 'networkidle' })
    // Let the app finish what it does after its start: it loads the other tabs and checks for updates.
    if (tap) await sleep(1000)
    const button = tap && (await page.getByRole('button', { name: tap }).first().elementHandle())
    await beforeLoad()
    await slowDown(SLOWDOWN)
    if (!tap) await page.goto(address, { waitUntil: 'commit' })
    const result = await page.evaluate((button) => {
      const duration = window.startDuration ?? window.timeToContent(performance.now())
      button?.click()
      return duration
    }, button)
    await slowDown(1)
    await page.goto('about:blank')
    return result
  }

  /**
   * Counts the scripts, and in how many rounds they are requested: all requests within 400 ms belong to one round,
   * which is then answered together.
   */
  async function countScripts() {
    const count = { files: 0, rounds: 0 }
    let round
    const hold = async (route) => {
      count.files++
      round ??= sleep(400).then(() => {
        count.rounds++
        round = undefined
      })
      await round
      await route.continue().catch(() => {})
    }
    await run(() => page.route('**/*.js', hold))
    return count
  }
  return { page, slowDown, run, countScripts, times: [] }
}

const landlord = { id: 1, side: 'owner' }
const scenarios = {
  "Start to the landlord's figures": { ...landlord, content: { selector: 'button', text: '\\d空置房源' } },
  "Start to the resident's room": {
    id: 3,
    side: 'tenant',
    content: { selector: 'button', text: '租期还剩' },
  },
  'Tap to the rows of a room list': {
    ...landlord,
    content: {
      from: 'pages/realbox/resldata?property_id=150',
      tap: '房间管理',
      selector: '.list-row',
      text: '.',
    },
  },
  'Tap to the rows of a list in another folder': {
    id: 3,
    side: 'tenant',
    content: { from: '', tap: '合同', selector: '[data-page*=contractlist] .list-row', text: '.' },
  },
}

console.log(`Processor slowed ${SLOWDOWN} times, the median of ${RUNS} runs.`)
for (const [name, scenario] of Object.entries(scenarios)) {
  const builds = await Promise.all(addresses.map((address) => openApp(address, scenario)))
  // Alternate between the builds, so that a busy machine slows all of them alike. The first run only fills the cache.
  for (let turn = 0; turn <= RUNS; turn++) for (const { run, times } of builds) times.push(await run())
  const cells = []
  for (const { times, countScripts } of builds) {
    const { files, rounds } = await countScripts()
    cells.push(
      `${median(times.slice(1)).toFixed(0).padStart(5)} ms, ${files} scripts in ${rounds} rounds`.padEnd(36),
    )
  }
  console.log(name.padEnd(46), ...cells)
}

/** The durations of all frames while a list of 300 rooms scrolls by 40 px per frame and loads its pages. */
async function scrollFrames() {
  // `tap` keeps `prepare` from measuring the start.
  const { page, slowDown } = await openApp(addresses[0], { ...landlord, content: { tap: true } })
  await page.goto(`${addresses[0]}#/pages/realbox/vacancyf?property_id=150`, { waitUntil: 'networkidle' })
  await sleep(1000)
  await slowDown(SLOWDOWN)
  return page.evaluate(async () => {
    const scroller = document.querySelector('[data-top] .page-scroller')
    const isAtEnd = () => scroller.scrollTop + scroller.clientHeight >= scroller.scrollHeight - 1
    const frames = []
    let before = await new Promise(requestAnimationFrame)
    while (!isAtEnd() || scroller.querySelector('.list-footer')?.textContent.trim() !== '没有更多了') {
      scroller.scrollTop += 40
      const now = await new Promise(requestAnimationFrame)
      frames.push(now - before)
      before = now
    }
    return frames
  })
}
const frames = await scrollFrames()
const longFrames = frames.filter((time) => time > 51).length
console.log(
  'Longest frame while 300 rooms scroll'.padEnd(46),
  `${Math.max(...frames)
    .toFixed(0)
    .padStart(5)} ms, ${longFrames} of ${frames.length} over 50 ms`,
)

const html = await (await fetch(addresses[0])).text()
let size = 0
for (const [, file] of html.matchAll(/"\/(assets\/[^"]+\.js)"/g))
  size += gzipSync(await (await fetch(addresses[0] + file)).arrayBuffer()).length / 1000
console.log(
  'Script at the start, compressed'.padEnd(46),
  `${size.toFixed(0).padStart(5)} kB (at most ${START_SCRIPT_LIMIT})`,
)

await browser.close()
await server.close()
process.exit(size > START_SCRIPT_LIMIT ? 1 : 0)
