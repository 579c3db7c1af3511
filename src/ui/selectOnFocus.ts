import type { ObjectDirective } from 'vue'

/**
 * For a field that holds a proposal: the tap that focuses it selects the text, so that typing replaces it. The next tap
 * places the cursor.
 */
export const vSelectOnFocus: ObjectDirective<HTMLElement> = {
  mounted(field) {
    const input = field.querySelector('input') ?? (field as HTMLInputElement)
    const select = () => input.select()
    // Not before the click, which places the cursor.
    input.addEventListener('focus', () => field.addEventListener('click', select, { once: true }))
    // Chromium leaves the cursor where it is if a selection is tapped.
    input.addEventListener('mousedown', () => input.setSelectionRange(0, 0))
  },
}
