// A sub-form is a page that edits a few fields of the form that opened it. They exchange values under a hand-off key.
import { reactive } from 'vue'
import {
  back,
  FORM_CLOSED_MESSAGE,
  handoff,
  openPage,
  useHandoff,
  type HandoffKey,
  type Handoffs,
  type Query,
  type RouteName,
} from '@/framework'
import { useSubmit } from '@/ui/submit'

export const INCOMPLETE = '请完善信息'

interface Options<T> {
  /** The message of the first thing that is wrong, if any. */
  check: (form: T) => string | undefined
  /** Milliseconds until the sub-form closes. */
  delay?: number
}

/** For the sub-form: begins with the values of the form that opened it, which gets the new ones on `save`. */
export function useSubForm<K extends HandoffKey>(
  key: K,
  blank: Handoffs[K] & object,
  { check, delay }: Options<Handoffs[K]>,
) {
  const form = reactive(handoff.get(key) ?? blank) as Handoffs[K]
  const { busy, submit } = useSubmit()

  const save = () =>
    submit({
      check: () => check(form),
      async send() {
        if (!handoff.isAwaited(key)) return { code: 0, msg: FORM_CLOSED_MESSAGE, data: null }
        handoff.put(key, form)
        return { code: 200, msg: '保存成功', data: null }
      },
      delay,
      onError: () => back(),
      onFinished: () => back(),
    })
  return { form, busy, save }
}

/**
 * For the form: returns the function that opens the sub-form. The values are passed on only then, since another form
 * may use the same key.
 */
export function useSubFormLink<K extends HandoffKey>(
  route: RouteName,
  key: K,
  getValues: () => Handoffs[K],
  onSaved: (saved: Handoffs[K]) => void,
) {
  const { preset } = useHandoff(key, onSaved)
  return (query?: Query) => {
    preset(getValues())
    openPage(route, query)
  }
}
