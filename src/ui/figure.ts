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
    const before = input.slice(0, caret).replace(/[,，]$/, '.')
    const figure = typedFigure(before + after, integer)
    const decimal = typedFigure(before + after) ?? ''
    // In a whole number, a point typed between digits would cut off the rest, so it is rejected.
    const isSplit = integer && /\.\d/.test(decimal) && decimal.replace('.', '') === tidyFigure(text.value)
    if (figure !== undefined && !isSplit)
      return ((signed || text.value.startsWith('-')) && MINUS.test(input) ? '-' : '') + figure
    toast('请输入正确的数字')
    // A wrong key changes nothing. But if the old number stayed after a pasted text, it could be sent, or the next input
    // added to it.
    const isKey = before.slice(0, -1) + after === text.value
    return isKey ? text.value : ''
  }

  return { text, clean }
}
