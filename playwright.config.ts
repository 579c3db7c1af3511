import { availableParallelism } from 'node:os'
import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/install.js'
import './tests/day.js'

const port = Number(process.env.PORT ?? 4173)
const baseURL = `http://localhost:${port}`

/** The built app with the stand-in service behind it, on a phone-sized screen. */
export default defineConfig({
  testDir: 'tests',
  testMatch: '*.test.ts',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  // With many more workers, the stand-in would drop the oldest of their worlds.
  workers: Math.min(12, Math.ceil(availableParallelism() * 0.75)),
  // A remote command alone takes four seconds, and only a failing test waits this long.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    baseURL,
    // For a tap, and for a request, a download or a window that is waited for.
    actionTimeout: 20_000,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
  webServer: {
    command: 'node --import ./tests/day.js node_modules/vite/bin/vite.js preview --bypass-lock',
    env: { PORT: String(port) },
    url: baseURL,
  },
})
