import type { ObjectDirective } from 'vue'

const inputOf = (field: HTMLElement) => field.querySelector('input') ?? (field as HTMLInputElement)
/** The field whose text is selected. */
let selected: HTMLElement | undefined

/**
 * For a field that may be filled in already: typing replaces the text. A number or password is selected whenever its
 * field gets the focus, and stays so until the user types. In a `.name` the second tap places the cursor, and what the
 * user has typed isn't selected.
 */
export const vSelectOnFocus: ObjectDirective<HTMLElement, undefined, 'name'> = {
  mounted(field, { modifiers: { name: isName } }) {
    const input = inputOf(field)
    let typed = ''
    const isTyped = () => !!typed && input.value === typed
    let isFirstTap = false
    function select() {
      if (input.readOnly || isTyped()) return
      selected = field
      input.select()
    }
    // A tap places the cursor after the focus event and before the click. The keyboard's "next" key sends no click.
    input.addEventListener('focus', () => {
      isFirstTap = true
      select()
    })
    field.addEventListener('click', () => {
      if (input === document.activeElement && (isFirstTap || !isName)) select()
      isFirstTap = false
    })
    input.addEventListener('mousedown', () => {
      if (!isName || selected !== field) return
      selected = undefined
      // Browsers don't place the cursor if a selection is tapped.
      input.setSelectionRange(input.value.length, input.value.length)
    })
    input.addEventListener('beforeinput', () => {
      selected = undefined
      isFirstTap = false
    })
    input.addEventListener('input', () => (typed = input.value))
    input.addEventListener('blur', () => {
      // If the user looks at another app, the field stays the active element.
      if (!isName && input !== document.activeElement) typed = ''
    })
  },
  // If the text changes meanwhile, only a part of it is still selected, and typing would leave the rest.
  updated(field) {
    if (selected === field && document.activeElement === inputOf(field)) inputOf(field).select()
  },
}
