import { ref, shallowReactive, type ObjectDirective } from 'vue'
import { usePage } from '@/framework'
import { $api, type Path } from '@/services/api'
import { $https, type ApiReply } from '@/services/https'
import { recordOf, type Maybe } from '@/values/answer'
import type { Id } from '@/values/id'
import type { RoomCounts } from './property'

/**
 * Loads counts for the properties whose cards are on screen or just below it, one request after another. Each card has
 * the directive `v-load-when-visible` with the property's id.
 */
export function usePropertyCounts<T extends object>(
  path: (id: Id) => Path<'GET'>,
  query: (id: Id) => object = () => ({}),
) {
  const page = usePage()
  const counts = shallowReactive(new Map<Id, Partial<T> | null>())
  /** The error message if some counts are missing or outdated. */
  const error = ref('')
  const visible = new Set<Id>()
  let requested = new Set<Id>()
  let canLoad = true

  async function loadVisible() {
    if (!canLoad) return
    canLoad = false
    const current = requested
    const next = () => [...visible].find((id) => !current.has(id))
    let reply: ApiReply<Maybe<T>> | undefined
    for (let id = next(); id !== undefined && reply?.code !== 0; id = next()) {
      current.add(id)
      reply = await $https.tryGet<Maybe<T>>(path(id), query(id))
      if (current !== requested) return
      const { code, data, msg } = reply
      const known = counts.get(id)
      counts.set(id, code === 200 ? (recordOf(data) ?? known ?? {}) : (known ?? null))
      if (code !== 200) error.value = msg || '加载失败'
    }
    // After a request without a response, none follow until the next `loadCounts`: they would only wait, too.
    canLoad = reply?.code !== 0
  }

  /** Loads the counts again. Known ones stay until newer ones arrive. */
  function loadCounts() {
    error.value = ''
    requested = new Set()
    canLoad = true
    loadVisible()
  }

  const ids = new WeakMap<Element, Id>()
  let observer: IntersectionObserver | undefined
  function onIntersect(entries: IntersectionObserverEntry[]) {
    for (const { target, isIntersecting } of entries)
      visible[isIntersecting ? 'add' : 'delete'](ids.get(target)!)
    loadVisible()
  }
  const vLoadWhenVisible: ObjectDirective<HTMLElement, Id> = {
    mounted(card, { value }) {
      ids.set(card, value)
      observer ??= new IntersectionObserver(onIntersect, { root: page.scroller, rootMargin: '0px 0px 300px' })
      observer.observe(card)
    },
    unmounted(card, { value }) {
      observer?.unobserve(card)
      visible.delete(value)
    },
  }

  return { counts, error, loadCounts, vLoadWhenVisible }
}

export const useRoomCounts = () => usePropertyCounts<RoomCounts>($api.property.roomStatistics)
