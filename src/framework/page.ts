import { inject, onBeforeMount, onBeforeUnmount, onMounted, type InjectionKey, type Ref } from 'vue'
import { subscribe, type EventName, type Events } from './events'
import { topPage, type Page } from './stack'
import { ignoreStaleInput } from './touch'

export const pageKey: InjectionKey<Page> = Symbol('page')

/**
 * The page that a component stands on. Its life in the words of Vue: `setup` is "loaded", `onShown` runs before the
 * first render and whenever the page is in front again, `onMounted` is "ready", `onBeforeUnmount` is "unloaded".
 */
export function usePage<Q extends object = Record<string, string>>() {
  return inject(pageKey)! as Omit<Page, 'query'> & { readonly query: Readonly<Q> }
}

function usePageHook<T>(hooks: Set<T>, hook: T) {
  hooks.add(hook)
  onBeforeUnmount(() => hooks.delete(hook))
}

/** Runs before the first render and each time the page is in front again; not when the phone's camera closes. */
export function onShown(hook: () => void) {
  const page = inject(pageKey)!
  usePageHook(page.shownHooks, hook)
  onBeforeMount(() => {
    if (topPage.value === page) hook()
  })
}

/** Runs once the page's own content has had its turn, unless the page has closed by then. */
export function afterFirstPaint(hook: () => unknown) {
  let timer = 0
  onMounted(() => (timer = window.setTimeout(hook, 400)))
  onBeforeUnmount(() => clearTimeout(timer))
}

/** Runs on the pull-down gesture; the indicator stays until what the hook returns has settled. */
export function onPullDown(hook: () => unknown) {
  usePageHook(inject(pageKey)!.pullDownHooks, hook)
}

/** Runs on a system back. `true` keeps the page; it may then ask, and go back itself. */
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

/** Reloads after changes made on other pages. */
export function onAppEvent<E extends EventName>(
  events: readonly E[],
  reload: (payload: Events[E]) => unknown,
) {
  const stops: (() => void)[] = []
  onMounted(() => events.forEach((event) => stops.push(subscribe(event, reload))))
  onBeforeUnmount(() => stops.forEach((stop) => stop()))
}

/**
 * Steps set for later. They are taken only while this page is in front; what happens `inAnyCase`, such as telling other
 * pages, comes just before them, at the latest when the page closes, or at once if it has.
 */
export function usePageTimeout() {
  const page = inject(pageKey)!
  const waiting = new Set<() => void>()
  let isClosed = false
  onBeforeUnmount(() => {
    isClosed = true
    waiting.forEach((finish) => finish())
  })

  return function later(delay: number, step: () => void, inAnyCase: () => void = () => {}) {
    if (isClosed) return inAnyCase()
    const finish = () => {
      clearTimeout(timer)
      waiting.delete(finish)
      inAnyCase()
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
 * Like `usePageTimeout`, but a step that another page has covered is taken at the return: a sent form, a deleted record or a
 * paid bill must not stay behind.
 */
export function useResumableTimeout() {
  const page = inject(pageKey)!
  const later = usePageTimeout()
  let missed: (() => void) | undefined
  onShown(() => {
    missed?.()
    missed = undefined
  })

  return (delay: number, step: () => void, inAnyCase?: () => void) =>
    later(delay, step, () => {
      if (topPage.value !== page) missed = step
      inAnyCase?.()
    })
}
