import { inject, provide, ref, watch, type InjectionKey } from 'vue'
import { untilPause } from '@/framework/touch'

const restingKey: InjectionKey<() => boolean> = Symbol('resting')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useResting = () => inject(restingKey, () => false)

/** What an element needs that rests. The keys stay, or a component would miss that they have gone. */
export const restingIf = (isOld?: boolean) => ({
  class: { resting: isOld },
  'aria-disabled': isOld || undefined,
})

/**
 * Whether rows rest: while they are old, and when some have left, until the eye has seen the others move up. A finger that
 * goes on tapping means what stood there before.
 */
export function useRestingRows(isOld: () => boolean, count = () => 0) {
  const isResting = ref(isOld())
  let timer = 0
  function wake() {
    const pause = untilPause()
    if (pause) timer = window.setTimeout(wake, pause)
    else isResting.value = isOld()
  }
  watch([isOld, count], ([isOldNow, now], [, before]) => {
    if (isOldNow || now < before) isResting.value = true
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
