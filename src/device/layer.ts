import { createApp, watch, type Component } from 'vue'
import { topPage } from '@/framework/stack'

/**
 * The system's back button closes this layer instead of the page, and the layer closes together with its page. Returns
 * the function that removes the listeners.
 */
export function closeOnBack(close: () => void) {
  const hooks = topPage.value?.backHooks
  const hook = () => {
    close()
    return true
  }
  hooks?.add(hook)
  const stopWatching = watch(topPage, () => close(), { flush: 'sync' })
  return () => {
    stopWatching()
    hooks?.delete(hook)
  }
}

/** Mounts a component over the whole app until it emits `done`, and resolves with that value. */
export function showLayer<T>(component: Component) {
  return new Promise<T | undefined>((resolve) => {
    const container = document.body.appendChild(document.createElement('div'))
    function close(answer?: T) {
      stopListening()
      app.unmount()
      container.remove()
      resolve(answer)
    }
    const stopListening = closeOnBack(close)
    const app = createApp(component, { onDone: close })
    app.mount(container)
  })
}
