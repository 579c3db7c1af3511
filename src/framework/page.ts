import { inject, onBeforeMount, onBeforeUnmount, onMounted, watch, type InjectionKey, type Ref } from 'vue'
import { subscribe, type EventName, type Events } from './events'
import { topPage, type Page, type Queries } from './stack'
import { ignoreStaleInput } from './touch/tapGuard'

export const pageKey: InjectionKey<Page> = Symbol('page')

/**
 * The page that contains this component; the type names its route, for the query. It stays mounted while other pages
 * cover it, so use `onShown` for what must happen each time the page is in front.
 */
export function usePage<R extends keyof Queries = never>() {
  return inject(pageKey)! as Omit<Page, 'query'> & { readonly query: Readonly<Queries[R]> }
}

function usePageHook<T>(hooks: Set<T>, hook: T) {
  hooks.add(hook)
  onBeforeUnmount(() => hooks.delete(hook))
}

/** Runs before the first render and each time the page is in front again, but not when the phone's camera closes. */
export function onShown(hook: () => void) {
  const page = inject(pageKey)!
  usePageHook(page.shownHooks, hook)
  onBeforeMount(() => {
    if (topPage.value === page) hook()
  })
}

/** Runs 400 ms after the mount, so that the page's main content loads first. Skipped if the page has closed. */
export function afterFirstPaint(hook: () => unknown) {
  let timer = 0
  onMounted(() => (timer = window.setTimeout(hook, 400)))
  onBeforeUnmount(() => clearTimeout(timer))
}

/** Runs on the pull-down gesture; the indicator stays until what the hook returns has settled. */
export function onPullDown(hook: () => unknown) {
  usePageHook(inject(pageKey)!.pullDownHooks, hook)
}

/** Runs on a system back. Return `true` to keep the page open, for instance to ask first. */
export function onSystemBack(hook: () => boolean | void) {
  usePageHook(inject(pageKey)!.backHooks, hook)
}

/** A system back closes this popup before it leaves the page. */
export function useCloseOnBack(isOpen: Ref<boolean>) {
  onSystemBack(() => {
    const wasOpen = isOpen.value
    isOpen.value = false
    return wasOpen
  })
}

/**
 * Listens to app events, such as changes made on other pages, until the component unmounts. While the page has a
 * `submitStatus`, they wait until it is clear that it stays open: it may show the very record that was deleted.
 */
export function onAppEvent<E extends EventName>(
  events: readonly E[],
  listener: (payload: Events[E]) => unknown,
) {
  const page = inject(pageKey)!
  const missed: Events[E][] = []
  const hear = (payload: Events[E]) => (page.submitStatus ? missed.push(payload) : listener(payload))
  // After the render, which unmounts a page that has closed.
  watch(
    () => page.submitStatus,
    (status) => status || missed.splice(0).forEach((payload) => listener(payload)),
    { flush: 'post' },
  )
  const stops: (() => void)[] = []
  onMounted(() => events.forEach((event) => stops.push(subscribe(event, hear))))
  onBeforeUnmount(() => stops.forEach((stop) => stop()))
}

/**
 * Like `setTimeout`, but `step` runs only if this page is in front then. `onSettled`, for instance to emit events,
 * always runs: just before `step`, or when the page closes.
 */
export function usePageTimeout() {
  const page = inject(pageKey)!
  const waiting = new Set<() => void>()
  let isClosed = false
  onBeforeUnmount(() => {
    isClosed = true
    waiting.forEach((finish) => finish())
  })

  return function setPageTimeout(delay: number, step: () => void, onSettled: () => void = () => {}) {
    if (isClosed) return onSettled()
    const finish = () => {
      clearTimeout(timer)
      waiting.delete(finish)
      onSettled()
    }
    const timer = setTimeout(() => {
      const inFront = topPage.value === page
      finish()
      if (!inFront) return
      step()
      if (topPage.value !== page) ignoreStaleInput(delay)
    }, delay)
    waiting.add(finish)
  }
}

/**
 * Like `usePageTimeout`, but if another page is in front, `step` runs when this one is shown again. For leaving a page
 * that is done, such as a sent form or a deleted record.
 */
export function useResumableTimeout() {
  const page = inject(pageKey)!
  const setPageTimeout = usePageTimeout()
  let missed: (() => void) | undefined
  onShown(() => {
    missed?.()
    missed = undefined
  })

  return (delay: number, step: () => void, onSettled?: () => void) =>
    setPageTimeout(delay, step, () => {
      // `setPageTimeout` skips the step then.
      if (topPage.value !== page) missed = step
      onSettled?.()
    })
}
