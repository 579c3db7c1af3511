import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/install.js'

// Tests, stand-in and browser live on the same day, or their worlds would differ.
process.env.TZ = 'Asia/Shanghai'

const port = Number(process.env.PORT ?? 4173)
/** Another place where the built app is already served. */
const baseURL = process.env.BASE_URL ?? `http://localhost:${port}`

/** The built app with the stand-in service behind it, on a phone-sized screen. */
export default defineConfig({
  testDir: 'tests',
  testMatch: '*.test.ts',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  workers: '75%',
  timeout: 45_000,
  expect: { timeout: 7_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    baseURL,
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
    command: 'npx vite preview',
    env: { PORT: String(port) },
    url: baseURL,
    reuseExistingServer: !process.env.CI || !!process.env.BASE_URL,
  },
})
