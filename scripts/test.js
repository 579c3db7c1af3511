// Runs all checks, in parallel where that saves time, and ends with a line of totals.
import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { goToProject, canRunOldestBrowser, installBrowser, installPackages } from './install.js'

goToProject()
installPackages()
installBrowser()

const REPORTS = 'test-results'
rmSync(REPORTS, { recursive: true, force: true })
mkdirSync(REPORTS)

const totals = { passed: 0, failed: 0 }

/** Runs a command of the installed packages, and prints its output if it fails. */
function run(name, command) {
  const start = Date.now()
  return new Promise((resolve) => {
    // Windows finds npx only in a shell.
    const child = spawn(`npx ${command}`, { shell: true, env: { ...process.env, FORCE_COLOR: '0' } })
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

/** Runs a command that counts as a single check. */
async function check(name, command) {
  const isGood = await run(name, command)
  if (!isGood) totals.failed++
  return isGood
}

/** Adds the results in a report to the totals, and returns the number of failures. */
function addTotals(file, read) {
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
  const isGood = await run(
    'unit tests',
    `vitest run --reporter=default --reporter=json --outputFile=${REPORTS}/${file}`,
  )
  const failed = addTotals(file, (report) => [report.numPassedTests, report.numFailedTests])
  if (!isGood && !failed) totals.failed++
}

async function browserTests() {
  const isGood = await run('browser tests', 'playwright test')
  const failed = addTotals('browser.json', ({ stats }) => [stats.expected + stats.flaky, stats.unexpected])
  if (!isGood && !failed) totals.failed++
}

// The build goes first: it writes declarations that the type check reads.
const isBuilt = await check('build', 'vite build')
await Promise.all([
  check('format', 'prettier --check --log-level=warn .'),
  check('lint', 'eslint .'),
  check('imports', 'depcruise src stand-in'),
  check('types', 'vue-tsc --noEmit'),
  unitTests(),
  isBuilt && browserTests(),
])

if (!canRunOldestBrowser) console.log('\nThe tests in Chromium 83 were skipped: they need Linux on x64.')
console.log(`\n${totals.passed} passed, ${totals.failed} failed`)
process.exitCode = totals.failed || !totals.passed ? 1 : 0
