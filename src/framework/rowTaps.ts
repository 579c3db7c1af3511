/**
 * Lets a tap anywhere in a form row work that row. Near a row's edge, browsers take a tap for one on the next row, whose
 * picker would open or whose switch would turn. In a row with a field, a tap beside it or on the unit focuses the field.
 */
export function setupRowTaps() {
  let point = { x: 0, y: 0 }
  const elementAtPoint = () => document.elementFromPoint(point.x, point.y)
  /** The element under the finger. Near a row's edge, the events have one of the next row as their target instead. */
  let touched: Element | null = null
  /** What had the focus before the tap. */
  let focused: Element | null = null
  function onPointerDown({ clientX: x, clientY: y }: PointerEvent) {
    point = { x, y }
    touched = elementAtPoint()
    focused = document.activeElement
  }
  /** The form row under the finger, or a label that contains its field. */
  const touchedRow = () =>
    touched?.isConnected ? (touched.closest('.van-cell') ?? touched.closest('label')) : null

  /**
   * Whether the browser has moved a tap to another row. It hasn't if something else covers the touched row by now, or if
   * a mouse was released outside of it: such a click goes to an element that contains both places.
   */
  const isMoved = (row: Element, target: Element) =>
    !row.contains(target) && !target.contains(row) && row.contains(elementAtPoint())

  function onMouseDown(event: MouseEvent) {
    const row = touchedRow()
    if (!row || !isMoved(row, event.target as Element)) return
    // Keeps the focus from the next row's field, and takes it from the present one.
    event.preventDefault()
    ;(document.activeElement as HTMLElement | null)?.blur()
  }

  function onClick(event: MouseEvent) {
    const row = touchedRow()
    let target = event.target as Element
    // Without `detail` the click comes from the keyboard, or is the one dispatched here.
    if (!row || !event.detail) return
    if (isMoved(row, target)) {
      event.stopPropagation()
      event.preventDefault()
      target = touched!
      target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
    }
    if (!row.contains(target) || target.closest('button')) return
    const field = row.querySelector<HTMLInputElement>('input:not([readonly]), textarea:not([readonly])')
    if (!field || field === document.activeElement) return
    field.focus()
    // The cursor returns to its last place, perhaps inside of a number. That is right only while the user edits it.
    if (field !== focused) field.setSelectionRange(field.value.length, field.value.length)
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('mousedown', onMouseDown, true)
  addEventListener('click', onClick, true)
}
