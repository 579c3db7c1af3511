const isEmptyAndRequired = (field: Element) =>
  !!field.closest('.van-field')?.querySelector('.van-field__label--required')

/**
 * The empty field that a message asks for comes into view and stands out for a while: the one with just this hint, such as
 * 请选择房间, or the first that must be filled.
 */
export function showField(message: string) {
  const empty = [...document.querySelectorAll<HTMLInputElement>('[data-top] :placeholder-shown')].filter(
    ({ offsetParent }) => offsetParent,
  )
  const field =
    message === '请完善信息'
      ? empty.find(isEmptyAndRequired)
      : empty.find(({ placeholder }) => placeholder === message)
  const row = field?.closest('.van-field')
  if (!row) return
  const { top, bottom } = row.getBoundingClientRect()
  // The message itself stands in the middle.
  if (top < innerHeight / 8 || bottom > innerHeight / 2)
    row.closest('.page-scroller, .van-popup')?.scrollBy({ top: top - innerHeight / 4, behavior: 'smooth' })
  const backgroundColor = 'var(--overdue-soft)'
  row.animate([{ backgroundColor }, { backgroundColor, offset: 0.9 }, {}], 4000)
}
