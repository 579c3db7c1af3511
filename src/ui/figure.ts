import { computed, ref } from 'vue'
import { toast } from '@/framework'
import { textOf, type Figure } from '@/values/answer'
import { tidyFigure, typedFigure } from '@/values/money'

/** A minus, as any keyboard types it. */
const MINUS = /[-−－–—]/

/**
 * The text of a field for a number, and the function for its `v-clean-input`. An untouched value keeps its type; typed
 * values are strings.
 */
export function useFigure(
  value: () => Figure,
  change: (figure: string) => void,
  { integer = false, signed = false } = {},
) {
  /** The text as typed, including a trailing decimal point. */
  const typed = ref('')
  const text = computed({
    get: () => (tidyFigure(typed.value) === textOf(value()) ? typed.value : textOf(value())),
    set(input) {
      typed.value = input
      change(tidyFigure(input))
    },
  })

  function clean(input: string, caret: number) {
    // A cancelled input method sends the old text once more, which must stay as it was loaded.
    if (input === text.value) return input
    const after = input.slice(caret)
    // A comma just typed is a decimal point. In pasted text, commas may separate thousands.
    const before = input.slice(0, caret).replace(/[．,，。]$/, '.')
    const isKey = before.slice(0, -1) + after === text.value
    const isPoint = isKey && before.endsWith('.')
    // A point typed before the present one only moves the caret (see `vCleanInput`).
    if (isPoint && after.startsWith('.')) return text.value
    // Any other second point would change the amount unnoticed: 1,234.50 would become 1.23450. In a whole number, a point
    // between digits would cut off the rest.
    const isWrongPoint = isPoint && (text.value.includes('.') || (integer && after))
    const figure = isWrongPoint ? undefined : typedFigure(before + after, integer)
    if (figure !== undefined)
      return ((signed || text.value.startsWith('-')) && MINUS.test(input) ? '-' : '') + figure
    toast('请输入正确的数字')
    // A wrong key changes nothing. But if the old number stayed after a pasted text, it could be sent, or the next input
    // added to it.
    return isKey ? text.value : ''
  }

  return { text, clean }
}
