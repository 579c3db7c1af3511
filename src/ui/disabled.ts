import { computed, inject, provide, ref, watch, type InjectionKey } from 'vue'
import { usePage } from '@/framework'
import { topPage } from '@/framework/stack'

const disabledKey: InjectionKey<() => boolean> = Symbol('disabled')

/** Whether the record around this component is outdated, so that its actions must be disabled. */
export const useActionsDisabled = () => inject(disabledKey, () => false)

/**
 * Attributes for an element that may be disabled. Both keys are always present, since a component would not notice that
 * one has been removed.
 */
export const disabledIf = (isDisabled?: boolean) => ({
  class: { disabled: isDisabled },
  'aria-disabled': isDisabled || undefined,
})

/** Milliseconds for which rows stay disabled after a refetch, and after rows have moved under the finger. */
const DISABLED_FOR = { refetched: 300, moved: 600 }

/**
 * Whether rows are disabled: while they are outdated, and for a moment after rows have moved under the finger, since
 * others were removed, inserted or sorted anew.
 */
export function useRowsDisabled(isStale: () => boolean, rows: () => readonly { id?: unknown }[]) {
  const isDisabled = ref(isStale())
  let movedAt = -DISABLED_FOR.moved
  let timer = 0
  const ids = computed(() => rows().map(({ id }) => String(id)))
  watch([isStale, ids], ([isStaleNow, now], [, before]) => {
    const currentIds = new Set(now)
    const gone = before.findIndex((id) => !currentIds.has(id))
    const isLast = gone > 0 && gone === before.length - 1
    const haveMoved = isLast || before.some((id, index) => now[index] !== id && currentIds.has(id))
    if (haveMoved) movedAt = performance.now()
    isDisabled.value ||= isStaleNow || haveMoved
    clearTimeout(timer)
    const wait = Math.max(DISABLED_FOR.refetched, movedAt + DISABLED_FOR.moved - performance.now())
    if (isDisabled.value && !isStaleNow) timer = window.setTimeout(() => (isDisabled.value = isStale()), wait)
  })
  return isDisabled
}

/**
 * Whether what loads can't have been read yet: until it has been in front for a second. Disable the button that sends
 * it, since somebody may tap that again and again meanwhile.
 */
export function useUnread(isLoading: () => boolean) {
  const page = usePage()
  const isUnread = ref(isLoading())
  let timer = 0
  const isHidden = () => isLoading() || (isUnread.value && topPage.value !== page)
  watch(isHidden, (isHiddenNow) => {
    clearTimeout(timer)
    if (isHiddenNow) isUnread.value = true
    else timer = window.setTimeout(() => (isUnread.value = false), 1000)
  })
  return isUnread
}

/** Disables the actions inside this component while its record is outdated. */
export function provideActionsDisabled(isStale: () => boolean) {
  const isParentDisabled = useActionsDisabled()
  const isDisabled = () => isParentDisabled() || isStale()
  provide(disabledKey, isDisabled)
  return isDisabled
}
