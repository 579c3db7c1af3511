import { createApp } from 'vue'
import App from './App.vue'
import { setupApp } from './app/setup'
import { forgetSharedImage } from './device/images'
import { setupKeyboard } from './device/keyboard'
import { setupTapGuard } from './framework/touch'
import { NoResponseError } from './services/https'
import './ui/styles/theme.css'
import './ui/styles/base.css'

// Who awaited an answer that never came need not go on; the user has been told.
addEventListener(
  'unhandledrejection',
  (event) => event.reason instanceof NoResponseError && event.preventDefault(),
)

// An iPhone shows what is pressed only where somebody listens.
addEventListener('touchstart', () => {}, { passive: true })
setupTapGuard()

async function start() {
  await setupApp()
  const app = createApp(App)
  // What throws in the first render is a failed start; later errors are only logged.
  app.config.throwUnhandledErrorInProduction = true
  app.mount('#app')
  app.config.errorHandler = (error) => error instanceof NoResponseError || console.error(error)
  setupKeyboard()
  forgetSharedImage()
}

start().catch((error) => {
  console.error(error)
  dispatchEvent(new Event('startfailed'))
})
