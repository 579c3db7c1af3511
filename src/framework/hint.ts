/** The empty field whose hint is what a message asks for, such as 请选择房间, comes into view and stands out for a while. */
export function showField(message: string) {
  const field = [...document.querySelectorAll<HTMLInputElement>('[data-top] :placeholder-shown')].find(
    ({ placeholder, offsetParent }) => placeholder === message && offsetParent,
  )
  const row = field?.closest('.van-field')
  if (!row) return
  const { top, bottom } = row.getBoundingClientRect()
  // The message itself stands in the middle.
  if (top < innerHeight / 8 || bottom > innerHeight / 2)
    row.closest('.page-scroller, .van-popup')?.scrollBy({ top: top - innerHeight / 4, behavior: 'smooth' })
  const backgroundColor = 'var(--overdue-soft)'
  row.animate([{ backgroundColor }, { backgroundColor, offset: 0.9 }, {}], 4000)
}
