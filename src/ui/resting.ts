import { computed, inject, provide, ref, watch, type InjectionKey } from 'vue'
import { sinceTouch } from '@/framework/touch'

const restingKey: InjectionKey<() => boolean> = Symbol('resting')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useResting = () => inject(restingKey, () => false)

/** What an element needs that rests. The keys stay, or a component would miss that they have gone. */
export const restingIf = (isOld?: boolean) => ({
  class: { resting: isOld },
  'aria-disabled': isOld || undefined,
})

/** In milliseconds. A finger that taps again sooner hasn't waited for the eye. */
const PAUSE = 700

/**
 * Whether rows rest: while they are old, and for a tap that was on its way to where they stood before. When some have left,
 * others have moved under a finger that goes on tapping: up, or at the end of a scrolled page down.
 */
export function useRestingRows(isOld: () => boolean, rows: () => readonly { id?: unknown }[]) {
  const isResting = ref(isOld())
  let haveMoved = false
  let timer = 0
  function wake() {
    const wait = haveMoved ? PAUSE - sinceTouch() : 0
    if (wait > 0) return void (timer = window.setTimeout(wake, wait))
    haveMoved = false
    isResting.value = isOld()
  }
  const ids = computed(() => rows().map(({ id }) => String(id)))
  watch([isOld, ids], ([isOldNow, now], [, before]) => {
    const here = new Set(now)
    const gone = before.findIndex((id) => !here.has(id))
    const isLast = gone > 0 && gone === before.length - 1
    haveMoved ||= isLast || (gone >= 0 && before.slice(gone).some((id) => here.has(id)))
    isResting.value ||= isOldNow || haveMoved
    clearTimeout(timer)
    if (isResting.value && !isOldNow) timer = window.setTimeout(wake, 300)
  })
  return isResting
}

/** For a component that shows a record in its slot. */
export function provideResting(isOld: () => boolean) {
  const isAround = useResting()
  provide(restingKey, () => isAround() || isOld())
}
