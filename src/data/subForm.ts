// A sub-form is a page that edits a part of the form that opened it. They exchange values under a hand-off key.
import { reactive } from 'vue'
import {
  back,
  FORM_CLOSED_MESSAGE,
  handoff,
  openPage,
  useHandoff,
  type HandoffKey,
  type Handoffs,
  type QueryArguments,
  type RouteName,
} from '@/framework'
import { useSubmit, type Submission } from './submit'

export const INCOMPLETE = '请完善信息'

type Options = Pick<Submission<null>, 'check' | 'success' | 'delay'>

/**
 * For a sub-form: returns a value to the form that opened it, and closes the sub-form. Lists to pick from use
 * `handoff.put` and `usePageTimeout` instead: until they close, another tap can still correct the choice.
 */
export function useReturnToForm<K extends HandoffKey>(
  key: K,
  { check, success = '', delay = 0 }: Options = {},
) {
  const { busy, submit } = useSubmit()

  const returnToForm = (value: Handoffs[K]) =>
    submit({
      check,
      async send() {
        if (!handoff.isAwaited(key)) return { code: 0, msg: FORM_CLOSED_MESSAGE, data: null }
        handoff.put(key, value)
        return { code: 200, msg: success, data: null }
      },
      delay,
      onError: () => back(),
      onFinished: () => back(),
    })
  return { busy, returnToForm }
}

/** For a sub-form that begins with the values of the form that opened it, and returns the new ones on `save`. */
export function useSubForm<K extends HandoffKey>(
  key: K,
  blank: Handoffs[K] & object,
  { check, delay = 1000 }: { check: (form: Handoffs[K]) => string | undefined; delay?: number },
) {
  const form = reactive(handoff.get(key) ?? blank) as Handoffs[K]
  const { busy, returnToForm } = useReturnToForm(key, {
    check: () => check(form),
    success: '保存成功',
    delay,
  })
  return { form, busy, save: () => returnToForm(form) }
}

/**
 * For the form: returns the function that opens the sub-form. The values are passed on only then, since another form
 * may use the same key.
 */
export function useSubFormLink<R extends RouteName, K extends HandoffKey>(
  route: R,
  key: K,
  getValues: () => Handoffs[K],
  onSaved: (saved: Handoffs[K]) => void,
) {
  const { preset } = useHandoff(key, onSaved)
  return (...query: QueryArguments<R>) => {
    preset(getValues())
    openPage(route, ...query)
  }
}
