import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/install.js'
import './tests/day.js'

const port = Number(process.env.PORT ?? 4173)
const baseURL = `http://localhost:${port}`

/** Runs the tests against the built app and the stand-in service, in a phone-sized browser window. */
export default defineConfig({
  testDir: 'tests',
  testMatch: '*.test.ts',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  // The stand-in keeps only the data of its latest sessions, and many more workers would need more of them at once.
  workers: Math.min(12, Math.ceil(availableParallelism() * 0.75)),
  // A remote command alone takes four seconds, and only a failing test waits this long.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    baseURL,
    // Also limits the waiting for a request, a download or a window.
    actionTimeout: 20_000,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    // Playwright's default, Chromium's headless shell, shows no PDF files.
    channel: 'chromium',
    launchOptions: { executablePath: findBrowser() },
  },
  webServer: {
    command: 'node --import ./tests/day.js node_modules/vite/bin/vite.js preview --bypass-lock',
    env: { PORT: String(port) },
    url: baseURL,
  },
})
