import { inject, provide, ref, watch, type InjectionKey } from 'vue'

const restingKey: InjectionKey<() => boolean> = Symbol('resting')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useResting = () => inject(restingKey, () => false)

/** What an element needs that rests. The keys stay, or a component would miss that they have gone. */
export const restingIf = (isOld?: boolean) => ({
  class: { resting: isOld },
  'aria-disabled': isOld || undefined,
})

/** Whether rows rest: while they are old, and for a tap that was on its way to where they stood before. */
export function useRestingRows(isOld: () => boolean) {
  const isResting = ref(isOld())
  watch(isOld, (now) => {
    if (now) isResting.value = true
    else setTimeout(() => (isResting.value = isOld()), 300)
  })
  return isResting
}

/** For a component that shows a record in its slot. */
export function provideResting(isOld: () => boolean) {
  const isAround = useResting()
  provide(restingKey, () => isAround() || isOld())
}
