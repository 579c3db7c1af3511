// Installs what is missing, so that `npm start` and `npm test` work on a fresh clone.
import { execSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

/** Runs a command in a shell, since Windows finds npm only there. */
const run = (command) => execSync(command, { stdio: 'inherit' })
const works = (command, ...args) => spawnSync(command, args, { stdio: 'ignore' }).status === 0

export const goToProject = () => process.chdir(fileURLToPath(new URL('..', import.meta.url)))

export function installPackages() {
  const { node } = process.versions
  const [major, minor] = node.split('.').map(Number)
  const isSupported = major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19)
  if (!isSupported) {
    console.error(`Node ${node} is too old. Install Node 22.12 or newer: https://nodejs.org`)
    process.exit(1)
  }
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  console.log('Installing packages…')
  run('npm ci --no-audit --no-fund')
}

/** The path of the browser for the tests. Undefined for the one that Playwright installs and finds by itself. */
export function findBrowser() {
  const installed = '/usr/bin/chromium'
  return process.env.CHROMIUM || (existsSync(installed) ? installed : undefined)
}

export const canRunOldestBrowser = process.platform === 'linux' && process.arch === 'x64'

/** Chromium 83 needs these system libraries, which its npm package doesn't contain. */
function lacksLibraries() {
  const known = spawnSync('/sbin/ldconfig', ['-p'], { encoding: 'utf8' }).stdout ?? ''
  return canRunOldestBrowser && !['libnss3.so', 'libexpat.so'].every((name) => known.includes(name))
}

export function installBrowser() {
  const hasFont = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim()
  const isPrepared = hasFont && !lacksLibraries()
  if (findBrowser() && isPrepared) return
  // Ubuntu also has apt-get, but Chromium only as a snap, which doesn't run in containers.
  if (works('grep', '-x', 'ID=debian', '/etc/os-release')) {
    console.log('Installing Chromium and a Chinese font…')
    const apt = process.getuid?.() === 0 ? 'apt-get -qq' : 'sudo apt-get -qq'
    run(`${apt} update`)
    run(`${apt} install -y --no-install-recommends chromium fonts-noto-cjk fontconfig libnss3 libexpat1`)
    return
  }
  if (!isPrepared && works('apt-get', '--version')) run('npx playwright install-deps chromium')
  if (!findBrowser()) run('npx playwright install chromium')
}
