import { computed, ref } from 'vue'
import { textOf, type Figure } from '@/values/answer'
import { tidyFigure, typedFigure } from '@/values/money'

/** Wherever it stands, and as whichever dash a keyboard has. */
const MINUS = /[-−－–—]/

/**
 * What a `van-field` needs to hold a figure. One that nobody types into stays as it came, in value and type; what is
 * typed arrives as text.
 */
export function useFigure(
  value: () => Figure,
  change: (figure: string) => void,
  { integer = false, signed = false } = {},
) {
  /** With the point that the next digit will follow. */
  const typed = ref('')
  const shown = computed(() => (tidyFigure(typed.value) === textOf(value()) ? typed.value : textOf(value())))

  /** A point too many. The control then asks again, for what stands before the caret. */
  let refused = ''
  function formatter(input: string) {
    // A comma behind which the caret stands was typed, and is a point. Others came with a text, and may part thousands.
    const caret = (document.activeElement as HTMLInputElement | null)?.selectionStart ?? 0
    const text = /[,，]/.test(input.charAt(caret - 1))
      ? `${input.slice(0, caret - 1)}.${input.slice(caret)}`
      : input
    if (text === shown.value) return text
    if (refused !== text && refused.startsWith(text))
      return text.slice(0, shown.value.length - refused.length)
    const figure = typedFigure(text, integer)
    const decimal = typedFigure(text) ?? ''
    const isSplit = integer && /\.\d/.test(decimal) && decimal.replace('.', '') === tidyFigure(shown.value)
    if (figure === undefined || isSplit) {
      refused = text
      queueMicrotask(() => (refused = ''))
      return shown.value
    }
    return ((signed || shown.value.startsWith('-')) && MINUS.test(text) ? '-' : '') + figure
  }

  return computed(() => ({
    modelValue: shown.value,
    // The keypads of phones have no minus.
    inputmode: signed ? ('text' as const) : integer ? ('numeric' as const) : ('decimal' as const),
    autocomplete: 'off',
    formatter,
    'onUpdate:modelValue'(text = '') {
      typed.value = text
      change(tidyFigure(text))
    },
  }))
}
