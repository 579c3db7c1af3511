// Installs what is missing, so that `npm start` and `npm test` work on a fresh clone.
import { execSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

/** Runs a command in a shell, since Windows finds npm only there. */
const run = (command) => execSync(command, { stdio: 'inherit' })
const works = (command, ...args) => spawnSync(command, args, { stdio: 'ignore' }).status === 0

export const goToProject = () => process.chdir(fileURLToPath(new URL('..', import.meta.url)))

export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  console.log('Installing packages…')
  run('npm ci --no-audit --no-fund')
}

/** The path of the browser for the tests: CHROMIUM, or the first of these programs that is installed. */
export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
  const found = names.map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim())
  return found.find(Boolean)
}

export const canRunOldestBrowser = process.platform === 'linux' && process.arch === 'x64'

/** Chromium 83 needs these system libraries, which its npm package doesn't contain. */
function lacksLibraries() {
  const known = spawnSync('/sbin/ldconfig', ['-p'], { encoding: 'utf8' }).stdout ?? ''
  return canRunOldestBrowser && !['libnss3.so', 'libexpat.so'].every((name) => known.includes(name))
}

export function installBrowser() {
  const hasFont = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim()
  if (findBrowser() && hasFont && !lacksLibraries()) return
  if (!works('apt-get', '--version')) {
    // Playwright finds its own browser by itself.
    if (!findBrowser()) run('npx playwright install chromium')
    return
  }
  console.log('Installing Chromium and a Chinese font…')
  const apt = process.getuid?.() === 0 ? 'apt-get -qq' : 'sudo apt-get -qq'
  run(`${apt} update`)
  run(`${apt} install -y --no-install-recommends chromium fonts-noto-cjk fontconfig libnss3 libexpat1`)
}
