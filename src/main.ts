import { pickerProps } from 'vant/es'
import { createApp } from 'vue'
import App from './App.vue'
import { setupApp } from './app/setup'
import { deleteSharedImage } from './device/images'
import { setupKeyboard } from './device/keyboard'
import { setupTouch } from './framework/touch/setup'
import { NoResponseError } from './services/https'
import './ui/styles/theme.css'
import './ui/styles/base.css'

// A request without a response has already shown its error, so the rejection needs no handling.
addEventListener(
  'unhandledrejection',
  (event) => event.reason instanceof NoResponseError && event.preventDefault(),
)

// With Vant's 1000 ms, a picker still turns when 确认 is tapped, and returns another value than the one shown.
pickerProps.swipeDuration.default = 300

// iOS applies `:active` styles only if there is a touch listener.
addEventListener('touchstart', () => {}, { passive: true })
// By itself, a tap ends a selection only where text can be selected. A right click keeps it, to copy it from the menu.
addEventListener('mousedown', ({ button }) => {
  if (button === 0 && !getSelection()!.isCollapsed) getSelection()!.empty()
})
setupTouch()

async function start() {
  await setupApp()
  const app = createApp(App)
  // An error in the first render fails the start. Later ones are only logged.
  app.config.throwUnhandledErrorInProduction = true
  app.mount('#app')
  app.config.errorHandler = (error) => error instanceof NoResponseError || console.error(error)
  setupKeyboard()
  deleteSharedImage()
}

start().catch((error) => {
  console.error(error)
  dispatchEvent(new Event('startfailed'))
})
