import { createApp, defineComponent, h, nextTick, onBeforeUnmount, onMounted, type App } from 'vue'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { emitAppEvent, subscribe } from './events'
import { handoff, useHandoff } from './handoff'
import { onAppEvent, onShown, onSystemBack, usePage, usePageTimeout } from './page'
import PageStack from './PageStack.vue'
import * as pages from './stack'
import { isStaleInput } from './touch/tapGuard'

declare module './events' {
  interface Events {
    changed: void
    saved: void
  }
}
declare module './handoff' {
  interface Handoffs {
    choice: { id: number }
  }
}

const log: string[] = []
const quit = vi.fn()
/** What the setup of a page does besides logging its hooks, by route. */
const extra: Record<string, () => void> = {}
let app: App

const Screen = defineComponent({
  setup() {
    const { route } = usePage()
    log.push(`${route} loaded`)
    onShown(() => log.push(`${route} shown`))
    onMounted(() => log.push(`${route} ready`))
    onBeforeUnmount(() => log.push(`${route} unloaded`))
    extra[route]?.()
    return () => h('p', route)
  },
})

// Test routes instead of the app's own.
const asRoute = (route: string) => route as pages.RouteName
const { back, openPage, relaunch, replacePage, switchTab, systemBack, topPage } = pages
const render = async () => {
  await nextTick()
  await new Promise((resolve) => setTimeout(resolve))
  return log.splice(0)
}

beforeEach(async () => {
  pages.setupPages({
    pages: { home: { tab: true }, mine: { tab: true }, a: { title: 'A' }, b: {}, c: {} },
    defaults: { title: 'App' },
    home: asRoute('home'),
    quit,
  })
  relaunch(asRoute('home'))
  app = createApp(PageStack, { load: () => Promise.resolve(Screen) })
  app.mount(document.createElement('div'))
  await render()
})
afterEach(() => {
  app.unmount()
  for (const route in extra) delete extra[route]
  quit.mockClear()
  vi.useRealTimers()
})

describe('page hooks', () => {
  test('a closing page is unloaded before the page below is shown', async () => {
    openPage(asRoute('a'))
    expect(await render()).toEqual(['a loaded', 'a shown', 'a ready'])
    back()
    expect(await render()).toEqual(['a unloaded', 'home shown'])
  })

  test('tabs stay alive and are shown again; pages above them close', async () => {
    switchTab(asRoute('mine'))
    openPage(asRoute('a'))
    await render()
    switchTab(asRoute('home'))
    expect(await render()).toEqual(['a unloaded', 'home shown'])
  })

  test('a replaced page closes and the pages below stay', async () => {
    openPage(asRoute('a'))
    openPage(asRoute('b'))
    await render()
    replacePage(asRoute('c'))
    expect(await render()).toEqual(['b unloaded', 'c loaded', 'c shown', 'c ready'])
    back()
    expect(topPage.value?.route).toBe('a')
  })

  test('a relaunch closes everything, tabs included', async () => {
    openPage(asRoute('a'))
    await render()
    relaunch(asRoute('b'))
    expect((await render()).sort()).toEqual(['a unloaded', 'b loaded', 'b ready', 'b shown', 'home unloaded'])
  })
})

describe('navigation', () => {
  test.each([
    ['several pages', ['a', 'b', 'c'], 2, 'a'],
    ['more pages than there are', ['a', 'b'], 5, 'home'],
    ['none on a tab', [], 1, 'home'],
  ])('back by %s', (_, open, count, end) => {
    open.forEach((route) => openPage(asRoute(route)))
    back(count)
    expect(topPage.value?.route).toBe(end)
  })

  test('back from a page that stands alone opens the home tab', () => {
    relaunch(asRoute('b'))
    back()
    expect(topPage.value?.route).toBe('home')
  })

  test('an unknown route changes nothing, a tab is switched to', () => {
    openPage(asRoute('toString'))
    expect(topPage.value?.route).toBe('home')
    openPage(asRoute('mine'))
    expect(topPage.value?.route).toBe('mine')
  })

  test('a query arrives as text, as from a link, and records as copies', () => {
    const record = { rows: [1] }
    openPage(asRoute('a'), { id: 7, flag: false, none: undefined, record } as never)
    expect(topPage.value?.query).toEqual({ id: '7', flag: 'false', record: { rows: [1] } })
    expect(topPage.value?.query.record).not.toBe(record)
  })

  test('a page can prevent a system back, but not `back()`; on a tab a system back leaves the app', async () => {
    extra.a = () => onSystemBack(() => true)
    openPage(asRoute('a'))
    await render()
    systemBack()
    expect(topPage.value?.route).toBe('a')
    back()
    expect(topPage.value?.route).toBe('home')
    systemBack()
    expect(quit).toHaveBeenCalledOnce()
  })
})

describe('events and values between pages', () => {
  test('events reach all open pages, and closing one page does not unsubscribe the others', async () => {
    const heard: string[] = []
    extra.a = () => onAppEvent(['changed'], () => heard.push('a'))
    extra.b = () => onAppEvent(['changed'], () => heard.push('b'))
    openPage(asRoute('a'))
    openPage(asRoute('b'))
    await render()
    emitAppEvent('changed')
    back()
    await render()
    emitAppEvent('changed')
    expect(heard).toEqual(['a', 'b', 'a'])
  })

  test('a value handed over is taken once, and the owner clears it when it opens and closes', async () => {
    const taken: unknown[] = []
    extra.a = () => useHandoff('choice', (value) => taken.push(value))
    handoff.put('choice', { id: 1 })
    openPage(asRoute('a'))
    await render()
    for (const choice of [{ id: 3 }, undefined]) {
      openPage(asRoute('b'))
      await render()
      if (choice) handoff.put('choice', choice)
      back()
      await render()
    }
    expect(taken).toEqual([{ id: 3 }])
    back()
    await render()
    expect(handoff.get('choice')).toBeUndefined()
  })

  test('a delayed step runs only while its page is in front, but its event is always emitted', async () => {
    const events: string[] = []
    const stop = subscribe('saved', () => events.push('saved'))
    let setPageTimeout!: ReturnType<typeof usePageTimeout>
    extra.a = () => (setPageTimeout = usePageTimeout())
    const start = async () => {
      openPage(asRoute('a'))
      await render()
      vi.useFakeTimers()
      setPageTimeout(1000, back, () => emitAppEvent('saved'))
    }

    await start()
    vi.advanceTimersByTime(1000)
    expect([topPage.value?.route, events.length, isStaleInput()]).toEqual(['home', 1, true])
    vi.useRealTimers()
    await render()

    await start()
    openPage(asRoute('b'))
    vi.advanceTimersByTime(1000)
    expect([topPage.value?.route, events.length]).toEqual(['b', 2])
    vi.useRealTimers()

    back(2)
    await render()
    await start()
    vi.useRealTimers()
    switchTab(asRoute('mine'))
    await render()
    expect(events.length).toBe(3)
    stop()
  })
})
