import type { ObjectDirective } from 'vue'

const inputOf = (field: HTMLElement) => field.querySelector('input') ?? (field as HTMLInputElement)
/** The field whose proposal is selected. */
let selected: HTMLElement | undefined

/**
 * For a field that holds a proposal: the tap that focuses it selects the text, so that typing replaces it. The next tap
 * places the cursor. What the user has typed is no proposal any more.
 */
export const vSelectOnFocus: ObjectDirective<HTMLElement> = {
  mounted(field) {
    const input = inputOf(field)
    function select() {
      selected = field
      input.select()
    }
    // Not before the click, which places the cursor.
    const onFocus = () => field.addEventListener('click', select, { once: true })
    input.addEventListener('focus', onFocus)
    input.addEventListener('mousedown', () => {
      if (selected !== field) return
      selected = undefined
      // Chromium leaves the cursor where it is if a selection is tapped.
      input.setSelectionRange(0, 0)
    })
    input.addEventListener('beforeinput', () => {
      selected = undefined
      input.removeEventListener('focus', onFocus)
      // The field may have got the focus without a tap, for instance by the keyboard's "next" key.
      field.removeEventListener('click', select)
    })
  },
  // If the proposal changes meanwhile, only a part of it is still selected, and typing would leave the rest.
  updated(field) {
    if (selected === field && document.activeElement === inputOf(field)) inputOf(field).select()
  },
}
