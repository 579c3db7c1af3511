import { createApp } from 'vue'
import App from './App.vue'
import { setupApp } from './app/setup'
import { NoAnswer } from './services/https'
import './ui/styles/theme.css'
import './ui/styles/base.css'

// Who awaited an answer that never came need not go on; the user has been told.
addEventListener('unhandledrejection', (event) => event.reason instanceof NoAnswer && event.preventDefault())

// An iPhone shows what is pressed only where somebody listens.
addEventListener('touchstart', () => {}, { passive: true })

setupApp().then(() => {
  const app = createApp(App)
  app.config.errorHandler = (error) => error instanceof NoAnswer || console.error(error)
  app.mount('#app')
})
