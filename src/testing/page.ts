import { createApp, h, type Component } from 'vue'
import { relaunch } from '@/framework'
import { pageKey } from '@/framework/page'
import { setupPages, topPage, type Page, type Query } from '@/framework/stack'
import { setupStorage } from '@/framework/storage'

const openPages = new Set<() => void>()
/** Closes all pages that are still open. */
export const closeTestPages = () => openPages.forEach((close) => close())

/** Shows a component as the only page. */
export function mountTestPage(component: Component, query?: Query) {
  setupStorage(localStorage)
  setupPages({
    pages: { home: { tab: true }, test: {} },
    defaults: {},
    home: 'home' as never,
    quit: () => {},
  })
  relaunch('test' as never, query as never)
  const page = topPage.value as Page
  const root = document.body.appendChild(document.createElement('div'))
  root.innerHTML = `<main></main><div id="page-foot-${page.id}"></div>`
  const app = createApp(component)
  app.provide(pageKey, page)
  app.mount(root.firstElementChild!)
  function close() {
    app.unmount()
    root.remove()
    openPages.delete(close)
  }
  openPages.add(close)
  return { page, root, close }
}

/** Runs composables in the setup of a page that is in front. */
export function runOnTestPage<T>(setup: () => T) {
  let result!: T
  const { page, close } = mountTestPage({
    setup() {
      result = setup()
      return () => h('div')
    },
  })
  return { result, page, close }
}
