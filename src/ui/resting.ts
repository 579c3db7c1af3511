import { inject, provide, type InjectionKey } from 'vue'

const restingKey: InjectionKey<() => boolean> = Symbol('resting')

/** Whether the record that a component stands in is known to be old: what can be done with it rests. */
export const useResting = () => inject(restingKey, () => false)

/** What an element needs that rests. */
export const restingIf = (isOld?: boolean) => (isOld ? { class: 'resting', 'aria-disabled': true } : {})

/** For a component that shows a record in its slot. */
export function provideResting(isOld: () => boolean) {
  const isAround = useResting()
  provide(restingKey, () => isAround() || isOld())
}
