import { spawn, type ChildProcess } from 'node:child_process'
import { expect, test } from './app'

const port = Number(process.env.PORT ?? 4173) + 1
test.use({ baseURL: `http://localhost:${port}` })

// Other tests use the built app. This one starts it as described in the README.
let server: ChildProcess
test.beforeAll(async ({ request }) => {
  server = spawn(process.execPath, ['scripts/start.js'], { env: { ...process.env, PORT: String(port) } })
  await expect(async () => expect(await request.get('/')).toBeOK()).toPass()
})
test.afterAll(() => void server.kill())

test('`npm start` serves the app, and a service to log in to', async ({ app }) => {
  await app.start('', '13800000001', 'owner')
  await expect(app.top.getByText('待收总金额')).toBeVisible({ timeout: 60_000 })
})
