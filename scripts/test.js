// Runs every check, side by side where that saves time, and ends with one line of totals.
import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { goToProject, hasOldestBrowser, installBrowser, installPackages } from './install.js'

goToProject()
installPackages()
installBrowser()

const REPORTS = 'test-results'
rmSync(REPORTS, { recursive: true, force: true })
mkdirSync(REPORTS)

const totals = { passed: 0, failed: 0 }

/** Runs a program; its output appears in one piece when it is done. */
function check(name, command, ...args) {
  const start = Date.now()
  return new Promise((resolve) => {
    const child = spawn('npx', [command, ...args], { env: { ...process.env, FORCE_COLOR: '0' } })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (code) => {
      const seconds = ((Date.now() - start) / 1000).toFixed(1)
      console.log(`\n== ${name}: ${code === 0 ? 'good' : 'FAILED'} (${seconds} s)`)
      if (code !== 0) console.log(output)
      resolve(code === 0)
    })
  })
}

async function plain(name, ...command) {
  const isGood = await check(name, ...command)
  if (!isGood) totals.failed++
  return isGood
}

function count(file, read) {
  try {
    const [passed, failed] = read(JSON.parse(readFileSync(`${REPORTS}/${file}`, 'utf8')))
    totals.passed += passed
    totals.failed += failed
    return failed
  } catch {
    return 0
  }
}

async function unitTests() {
  const file = 'unit.json'
  const isGood = await check(
    'unit tests',
    'vitest',
    'run',
    '--reporter=default',
    '--reporter=json',
    `--outputFile=${REPORTS}/${file}`,
  )
  const failed = count(file, (report) => [report.numPassedTests, report.numFailedTests])
  if (!isGood && !failed) totals.failed++
}

async function browserTests() {
  const isGood = await check('browser tests', 'playwright', 'test')
  const failed = count('browser.json', ({ stats }) => [stats.expected + stats.flaky, stats.unexpected])
  if (!isGood && !failed) totals.failed++
}

// The build goes first: it writes declarations that the type check reads.
const isBuilt = await plain('build', 'vite', 'build')
await Promise.all([
  plain('format', 'prettier', '--check', '--log-level=warn', '.'),
  plain('lint', 'eslint', '.'),
  plain('types', 'vue-tsc', '--noEmit'),
  unitTests(),
  isBuilt && browserTests(),
])

if (!hasOldestBrowser) console.log('\nThe road in Chromium 83 is left out: it needs Linux on x64.')
console.log(`\n${totals.passed} passed, ${totals.failed} failed`)
process.exitCode = totals.failed || !totals.passed ? 1 : 0
