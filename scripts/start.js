// Starts the app and the stand-in service on one port.
import { goToProject, installPackages } from './install.js'

goToProject()
// A test runs with the installed packages. Replacing them would end all other tests.
if (!process.env.TEST_WORKER_INDEX) installPackages()

const { createServer, runnerImport } = await import('vite')
const { module } = await runnerImport('./stand-in/account/accounts.ts')
const server = await createServer()
await server.listen()

console.log('\nOpen the app in a browser, best in a phone-sized window:')
server.printUrls()
console.log(
  `\nAccounts of the stand-in service (password ${module.password}, captcha 1234, SMS code 123456):`,
)
for (const { mobile, description } of module.accounts) console.log(`  ${mobile}  ${description}`)
