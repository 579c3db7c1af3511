const isRequired = (field: Element) =>
  !!field.closest('.van-field')?.querySelector('.van-field__label--required')

/**
 * `data-missing` is a part of the message about something without a placeholder, such as a photo, or about a row whose
 * placeholder has other words.
 */
const missingPart = (message: string) =>
  [...document.querySelectorAll<HTMLElement>('[data-top] [data-missing]')].find(({ dataset }) =>
    message.includes(dataset.missing!),
  )

let highlight: Animation | undefined

/**
 * Scrolls to what a message asks for and highlights it until the next touch or message. It is the empty field whose
 * placeholder asks for the same, or for 请完善…信息 the first empty required field.
 */
export function highlightField(message: string) {
  highlight?.cancel()
  const empty = [...document.querySelectorAll<HTMLInputElement>('[data-top] :placeholder-shown')].filter(
    (field) =>
      field.offsetParent &&
      field.type !== 'search' &&
      // A read-only field that can't be tapped only shows a value.
      (!field.readOnly || field.closest('.van-cell--clickable')),
  )
  const subject = message.replace(/^请(完善|输入|选择)/, '')
  // Such as 请完善信息 or 请完善住户信息.
  const field = /^请完善.*信息$/.test(message)
    ? empty.find(isRequired)
    : (empty.find(({ placeholder }) => placeholder === message) ??
      empty.find(({ placeholder }) => placeholder.includes(subject)))
  const row = field?.closest('.van-field') ?? missingPart(message)
  if (!row) return

  const { left, top, height } = row.getBoundingClientRect()
  const middle = top + height / 2
  const isVisible = row.contains(document.elementFromPoint(left + 1, middle))
  // Also scroll if the field lies behind the toast in the middle of the screen.
  if (!isVisible || Math.abs(middle - innerHeight / 2) < 60)
    row.closest('.page-scroller, .van-popup')?.scrollBy({ top: top - innerHeight / 4, behavior: 'smooth' })

  const backgroundColor = 'var(--danger-soft)'
  // Old web views throw if the last keyframe is missing.
  const end = { backgroundColor: getComputedStyle(row).backgroundColor }
  const tint = row.animate([{ backgroundColor }, { backgroundColor, offset: 0.9 }, end], 4000)
  for (const event of ['click', 'input']) row.addEventListener(event, () => tint.cancel(), { once: true })
  highlight = tint
}
