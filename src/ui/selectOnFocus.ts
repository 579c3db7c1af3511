import type { ObjectDirective } from 'vue'

const inputOf = (field: HTMLElement) => field.querySelector('input') ?? (field as HTMLInputElement)
const moveToEnd = (input: HTMLInputElement) => input.setSelectionRange(input.value.length, input.value.length)
/** The field whose text is selected. */
let selected: HTMLElement | undefined

/**
 * For a field that may be filled in already: the tap that focuses it selects the text, so that typing replaces it. What
 * the user has typed isn't selected; the cursor goes after it. The next tap places the cursor.
 */
export const vSelectOnFocus: ObjectDirective<HTMLElement> = {
  mounted(field) {
    const input = inputOf(field)
    let typed = ''
    const isTyped = () => !!typed && input.value === typed
    function select() {
      selected = field
      input.select()
    }
    // A tap places the cursor after the focus event and before the click.
    const onClick = () => (isTyped() ? moveToEnd(input) : select())
    input.addEventListener('focus', () => {
      if (input.readOnly) return
      // The keyboard's "next" key focuses the field without a click.
      if (!isTyped()) select()
      field.addEventListener('click', onClick, { once: true })
    })
    input.addEventListener('mousedown', () => {
      if (selected !== field) return
      selected = undefined
      // Browsers don't place the cursor if a selection is tapped.
      moveToEnd(input)
    })
    input.addEventListener('beforeinput', () => {
      selected = undefined
      field.removeEventListener('click', onClick)
    })
    input.addEventListener('input', () => (typed = input.value))
  },
  // If the text changes meanwhile, only a part of it is still selected, and typing would leave the rest.
  updated(field) {
    if (selected === field && document.activeElement === inputOf(field)) inputOf(field).select()
  },
}
