/**
 * Lets a tap anywhere in a form row work that row. Near a row's edge, browsers take a tap for one on the next row, whose
 * picker would open or whose switch would turn. In a row with a field, a tap beside it or on the unit focuses the field.
 */
export function setupRowTaps() {
  let point = { x: 0, y: 0 }
  /** Browsers move only a finger's taps. A screen reader may click an element that another one covers. */
  let isFinger = false
  const elementAtPoint = () => document.elementFromPoint(point.x, point.y)
  /** The element under the finger. Near a row's edge, the events have one of the next row as their target instead. */
  let touched: Element | null = null
  /** The element that had the focus before the tap. */
  let focusedBefore: Element | null = null
  function onPointerDown({ clientX: x, clientY: y, pointerType }: PointerEvent) {
    point = { x, y }
    isFinger = pointerType === 'touch'
    touched = elementAtPoint()
    focusedBefore = document.activeElement
  }
  /** The form row under the finger. For a field that stands in a sentence or a list, it is the label around the field. */
  const touchedRow = () =>
    touched?.isConnected ? (touched.closest('.van-cell') ?? touched.closest('label, .van-stepper')) : null

  /**
   * Whether the browser has moved a tap to another row. It hasn't if something else covers the touched row by now, or if
   * the tap went to an element that contains the row.
   */
  const isMoved = (row: Element, target: Element) =>
    isFinger && !row.contains(target) && !target.contains(row) && row.contains(elementAtPoint())

  function onMouseDown(event: MouseEvent) {
    const row = touchedRow()
    const target = event.target as Element
    if (!row) return
    const isEditing = row.contains(document.activeElement)
    const isBeside = row.contains(target) && !target.closest('input, textarea, button')
    if (!isMoved(row, target) && !(isEditing && isBeside)) return
    // Otherwise the field of the next row would get the focus, or the row's own field would lose it, and with it the
    // keyboard. A field in another row loses it, as after any tap elsewhere.
    event.preventDefault()
    if (!isEditing) (document.activeElement as HTMLElement | null)?.blur()
  }

  function onClick(event: MouseEvent) {
    const row = touchedRow()
    // Without `detail` the click comes from the keyboard, or is the one dispatched here.
    if (!row || !event.detail) return
    if (!isMoved(row, event.target as Element)) return focusField(row, event.target as Element)
    event.stopPropagation()
    event.preventDefault()
    // As after any tap, the field has the focus before the click.
    focusField(row, touched!)
    touched!.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))
  }

  function focusField(row: Element, target: Element) {
    if (!row.contains(target) || target.closest('button')) return
    const field = row.querySelector<HTMLInputElement>('input:not([readonly]), textarea:not([readonly])')
    if (!field) return
    const isFocused = field === document.activeElement
    if (!isFocused) field.focus()
    // `focus()` puts the cursor where it was last, and a tap beside right-aligned text puts it before the text.
    const isBeforeText = field.selectionEnd === 0 && getComputedStyle(field).textAlign === 'right'
    // If the user was editing this field, the cursor stays where it is. Only in a number or password it must not stay before
    // the text, since new digits would then stand before the old ones.
    const isText = !field.inputMode && field.type !== 'password'
    if (field === focusedBefore && (isText || !isBeforeText)) return
    if (!isFocused || isBeforeText) field.setSelectionRange(field.value.length, field.value.length)
  }
  addEventListener('pointerdown', onPointerDown, true)
  addEventListener('mousedown', onMouseDown, true)
  addEventListener('click', onClick, true)
}
