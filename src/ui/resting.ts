import { computed, inject, provide, ref, watch, type InjectionKey } from 'vue'

const restingKey: InjectionKey<() => boolean> = Symbol('resting')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useResting = () => inject(restingKey, () => false)

/** What an element needs that rests. The keys stay, or a component would miss that they have gone. */
export const restingIf = (isOld?: boolean) => ({
  class: { resting: isOld },
  'aria-disabled': isOld || undefined,
})

/**
 * In milliseconds, for a tap that was on its way to where a row stood before, and until the eye has seen that rows have
 * moved.
 */
const REST = { renewed: 300, moved: 600 }

/**
 * Whether rows rest: while they are old, and for a moment after. When some have left, others have moved under the
 * finger: up, or at the end of a scrolled page down.
 */
export function useRestingRows(isOld: () => boolean, rows: () => readonly { id?: unknown }[]) {
  const isResting = ref(isOld())
  let movedAt = -REST.moved
  let timer = 0
  const ids = computed(() => rows().map(({ id }) => String(id)))
  watch([isOld, ids], ([isOldNow, now], [, before]) => {
    const here = new Set(now)
    const gone = before.findIndex((id) => !here.has(id))
    const isLast = gone > 0 && gone === before.length - 1
    const haveMoved = isLast || (gone >= 0 && before.slice(gone).some((id) => here.has(id)))
    if (haveMoved) movedAt = performance.now()
    isResting.value ||= isOldNow || haveMoved
    clearTimeout(timer)
    const wait = Math.max(REST.renewed, movedAt + REST.moved - performance.now())
    if (isResting.value && !isOldNow) timer = window.setTimeout(() => (isResting.value = isOld()), wait)
  })
  return isResting
}

/** For a component that shows a record in its slot. */
export function provideResting(isOld: () => boolean) {
  const isAround = useResting()
  const isResting = () => isAround() || isOld()
  provide(restingKey, isResting)
  return isResting
}
