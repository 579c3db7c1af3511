const isRequired = (field: Element) =>
  !!field.closest('.van-field')?.querySelector('.van-field__label--required')

let shown: Animation | undefined

/**
 * The empty field that a message asks for comes into view and stands out, until it is touched or the next message comes:
 * the one with just this hint, such as 请选择房间, or the first that must be filled.
 */
export function highlightField(message: string) {
  shown?.cancel()
  const empty = [...document.querySelectorAll<HTMLInputElement>('[data-top] :placeholder-shown')].filter(
    ({ offsetParent }) => offsetParent,
  )
  // 请完善信息, or 请完善住户信息.
  const field = /^请完善.*信息$/.test(message)
    ? empty.find(isRequired)
    : empty.find(({ placeholder }) => placeholder === message)
  const row = field?.closest('.van-field')
  if (!row) return

  const { left, top, height } = row.getBoundingClientRect()
  const middle = top + height / 2
  const isVisible = row.contains(document.elementFromPoint(left + 1, middle))
  // The message itself stands in the middle of the screen.
  if (!isVisible || Math.abs(middle - innerHeight / 2) < 60)
    row.closest('.page-scroller, .van-popup')?.scrollBy({ top: top - innerHeight / 4, behavior: 'smooth' })

  const backgroundColor = 'var(--overdue-soft)'
  // Old web views refuse an animation that leaves its end open.
  const end = { backgroundColor: getComputedStyle(row).backgroundColor }
  const tint = row.animate([{ backgroundColor }, { backgroundColor, offset: 0.9 }, end], 4000)
  for (const touch of ['click', 'input']) row.addEventListener(touch, () => tint.cancel(), { once: true })
  shown = tint
}
