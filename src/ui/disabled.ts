import { computed, inject, provide, ref, watch, type InjectionKey } from 'vue'

const disabledKey: InjectionKey<() => boolean> = Symbol('disabled')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useActionsDisabled = () => inject(disabledKey, () => false)

/** What an element needs that rests. The keys stay, or a component would miss that they have gone. */
export const disabledIf = (isStale?: boolean) => ({
  class: { disabled: isStale },
  'aria-disabled': isStale || undefined,
})

/**
 * In milliseconds, for a tap that was on its way to where a row stood before, and until the eye has seen that rows have
 * moved.
 */
const DISABLED_FOR = { refetched: 300, moved: 600 }

/**
 * Whether rows rest: while they are old, and for a moment after. When some have left, others have moved under the
 * finger: up, or at the end of a scrolled page down.
 */
export function useRowsDisabled(isStale: () => boolean, rows: () => readonly { id?: unknown }[]) {
  const isDisabled = ref(isStale())
  let movedAt = -DISABLED_FOR.moved
  let timer = 0
  const ids = computed(() => rows().map(({ id }) => String(id)))
  watch([isStale, ids], ([isStaleNow, now], [, before]) => {
    const here = new Set(now)
    const gone = before.findIndex((id) => !here.has(id))
    const isLast = gone > 0 && gone === before.length - 1
    const haveMoved = isLast || (gone >= 0 && before.slice(gone).some((id) => here.has(id)))
    if (haveMoved) movedAt = performance.now()
    isDisabled.value ||= isStaleNow || haveMoved
    clearTimeout(timer)
    const wait = Math.max(DISABLED_FOR.refetched, movedAt + DISABLED_FOR.moved - performance.now())
    if (isDisabled.value && !isStaleNow) timer = window.setTimeout(() => (isDisabled.value = isStale()), wait)
  })
  return isDisabled
}

/** For a component that shows a record in its slot. */
export function provideActionsDisabled(isStale: () => boolean) {
  const isParentDisabled = useActionsDisabled()
  const isDisabled = () => isParentDisabled() || isStale()
  provide(disabledKey, isDisabled)
  return isDisabled
}
