// Starts Chromium 83, the oldest engine that the app runs on. `chrome-aws-lambda` contains it, compressed, for Linux on
// x64. It is unpacked here, since that package's own unpacker (lambdafs) has known vulnerabilities: package.json replaces
// it with an empty package.
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { brotliDecompressSync } from 'node:zlib'
import puppeteer from 'puppeteer-core'

const FOLDER = 'node_modules/.cache/chromium-83'

export function launchOldest() {
  const executablePath = `${FOLDER}/chromium`
  if (!existsSync(executablePath)) {
    const packed = readFileSync('node_modules/chrome-aws-lambda/bin/chromium.br')
    const unfinished = `${executablePath}.${process.pid}`
    mkdirSync(FOLDER, { recursive: true })
    writeFileSync(unfinished, brotliDecompressSync(packed), { mode: 0o755 })
    renameSync(unfinished, executablePath)
  }
  return puppeteer.launch({
    executablePath,
    args: ['--no-sandbox', '--no-zygote', '--single-process', '--disable-gpu'],
    defaultViewport: { width: 360, height: 740, isMobile: true, hasTouch: true },
  })
}
