/**
 * Lets a tap anywhere in a form row focus its field, also beside the input or on the unit. Near a row's edge, browsers
 * take a tap for one on the next row, and its picker would open.
 */
export function setupFieldFocus() {
  let touched: Element | null = null
  // Not the event's target, which is the next row then.
  const onPointerDown = ({ clientX, clientY }: PointerEvent) =>
    (touched = document.elementFromPoint(clientX, clientY))

  function onClick(event: MouseEvent) {
    const row = touched?.closest('.van-field')
    const field = row?.querySelector<HTMLElement>('input:not([readonly]), textarea:not([readonly])')
    // Without `detail` the click comes from the keyboard.
    if (!field || !event.detail) return
    const target = event.target as Element
    if (!row!.contains(target)) event.stopPropagation()
    else if (target.closest('button')) return
    field.focus()
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('click', onClick, true)
}
