import { computed, ref } from 'vue'
import { textOf, type Figure } from '@/values/answer'
import { tidyFigure, typedFigure } from '@/values/money'

/**
 * What a `van-field` needs to hold a figure. One that nobody types into stays as it came, in value and type; what is
 * typed arrives as text.
 */
export function useFigure(value: () => Figure, change: (figure: string) => void, isWhole = false) {
  /** With the point that the next digit will follow. */
  const typed = ref('')
  const shown = computed(() => (tidyFigure(typed.value) === textOf(value()) ? typed.value : textOf(value())))

  return computed(() => ({
    modelValue: shown.value,
    inputmode: isWhole ? ('numeric' as const) : ('decimal' as const),
    autocomplete: 'off',
    formatter(text: string) {
      const figure = typedFigure(text, isWhole)
      if (text === shown.value || figure === undefined) return shown.value
      return (shown.value.startsWith('-') && text.startsWith('-') ? '-' : '') + figure
    },
    'onUpdate:modelValue'(text = '') {
      typed.value = text
      change(tidyFigure(text))
    },
  }))
}
