import { createApp, type Component } from 'vue'
import { topPage } from '@/framework/stack'

/** Lets a system back close what lies over the page before it closes the page. Returns what ends that. */
export function closeOnBack(close: () => void) {
  const hooks = topPage.value?.backHooks
  const hook = () => {
    close()
    return true
  }
  hooks?.add(hook)
  return () => hooks?.delete(hook)
}

/** Shows a component over the whole app until it is `done`, and hands over its answer. */
export function showLayer<T>(component: Component) {
  return new Promise<T | undefined>((resolve) => {
    const place = document.body.appendChild(document.createElement('div'))
    function close(answer?: T) {
      ignoreBack()
      app.unmount()
      place.remove()
      resolve(answer)
    }
    const ignoreBack = closeOnBack(close)
    const app = createApp(component, { onDone: close })
    app.mount(place)
  })
}
