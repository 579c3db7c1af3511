import type { ObjectDirective } from 'vue'

/**
 * Cleans what the user types or pastes, before `v-model` reads it. Loaded values don't come here: they must not change
 * unless the user edits them.
 */
export const vCleanInput: ObjectDirective<HTMLElement, (text: string, caret: number) => string> = {
  created(field, { value: clean }) {
    function onInput({ target }: Event) {
      const input = target as HTMLInputElement & { composing?: boolean }
      // Vue and Vant set this while an input method composes, and read the text only afterwards.
      if (input.composing) return
      const text = input.value
      const caret = input.selectionEnd!
      const cleaned = clean(text, caret)
      if (cleaned === text) return
      input.value = cleaned
      // The caret stays before the same characters, apart from those that were removed. `clean` may have replaced full-width
      // characters by their plain form.
      let newCaret = cleaned.length
      for (const character of [...text.slice(caret).normalize('NFKC')].reverse()) {
        if (character === cleaned[newCaret - 1]) newCaret--
      }
      // A decimal point typed before the present one moves over it. Otherwise the next digit would stand before the point:
      // 12.50 would become 125.50.
      if (/[.．,，。]/.test(text.charAt(caret - 1)) && cleaned[newCaret] === '.') newCaret++
      input.setSelectionRange(newCaret, newCaret)
    }
    field.addEventListener('input', onInput, { capture: true })
  },
}
