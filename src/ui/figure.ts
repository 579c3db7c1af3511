import { computed, ref } from 'vue'
import { toast } from '@/framework'
import { textOf, type Figure } from '@/values/answer'
import { tidyFigure, typedFigure } from '@/values/money'

/** A minus, as any keyboard types it. */
const MINUS = /[-−－–—]/

/** Props for a `van-field` that holds a number. An untouched value keeps its type; typed values are strings. */
export function useFigure(
  value: () => Figure,
  change: (figure: string) => void,
  { integer = false, signed = false } = {},
) {
  /** The text as typed, including a trailing decimal point. */
  const typed = ref('')
  const shown = computed(() => (tidyFigure(typed.value) === textOf(value()) ? typed.value : textOf(value())))

  /** The last rejected input. To place the caret, Vant calls the formatter again with the text before it. */
  let refused = ''
  function formatter(input: string) {
    // A comma just typed is a decimal point. In pasted text, commas may separate thousands.
    const field = document.activeElement as HTMLInputElement | null
    const caret = field?.selectionStart ?? 0
    const text = /[,，]/.test(input.charAt(caret - 1))
      ? `${input.slice(0, caret - 1)}.${input.slice(caret)}`
      : input
    if (text === shown.value) return text
    if (refused !== text && refused.startsWith(text))
      return text.slice(0, shown.value.length - refused.length)
    const figure = typedFigure(text, integer)
    const decimal = typedFigure(text) ?? ''
    // In a whole number, a point typed between digits would cut off the rest, so it is rejected.
    const isSplit = integer && /\.\d/.test(decimal) && decimal.replace('.', '') === tidyFigure(shown.value)
    if (figure === undefined || isSplit) {
      // Vant is placing the caret in a text that has been accepted.
      if (input !== field?.value) return ''
      refused = text
      toast('请输入正确的数字')
      queueMicrotask(() => (refused = ''))
      // A wrong key changes nothing. But if the old number stayed after a pasted text, it could be sent, or the next input
      // added to it.
      const isKey = text.slice(0, caret - 1) + text.slice(caret) === shown.value
      return isKey ? shown.value : ''
    }
    return ((signed || shown.value.startsWith('-')) && MINUS.test(text) ? '-' : '') + figure
  }

  return computed(() => ({
    modelValue: shown.value,
    // Numeric keypads have no minus key.
    inputmode: signed ? ('text' as const) : integer ? ('numeric' as const) : ('decimal' as const),
    autocomplete: 'off',
    formatter,
    'onUpdate:modelValue'(text = '') {
      typed.value = text
      change(tidyFigure(text))
    },
  }))
}
