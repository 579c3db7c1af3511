import { createApp, h } from 'vue'
import { relaunch } from '@/framework'
import { pageKey } from '@/framework/page'
import { setupPages, topPage, type Page } from '@/framework/stack'
import { setupStorage } from '@/framework/storage'

/** Runs composables in the setup of a page that is in front. */
export function runOnTestPage<T>(setup: () => T) {
  setupStorage(localStorage)
  setupPages({
    table: { home: { tab: true }, test: {} },
    defaults: {},
    home: 'home' as never,
    quit: () => {},
  })
  relaunch('test' as never)
  const page = topPage.value as Page
  let result!: T
  const app = createApp({
    setup() {
      result = setup()
      return () => h('div')
    },
  })
  app.provide(pageKey, page)
  app.mount(document.createElement('div'))
  return { result, page, close: () => app.unmount() }
}
