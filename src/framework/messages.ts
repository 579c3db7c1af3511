import { computed, shallowReactive, shallowRef } from 'vue'
import { highlightField } from './highlightField'

export interface Toast {
  id: number
  text: string
  icon?: 'success' | 'error'
  position: 'center' | 'bottom'
  /** Milliseconds for which it is shown. */
  duration: number
}

export interface Question {
  text: string
  title: string
  confirm: string
  cancel: string
  /** The action can't be undone. */
  tone?: 'danger'
  /** The question is the app's, not a page's, and stays open when the page changes. */
  keepOnNavigate?: boolean
}

const masks = shallowReactive<{ title: string; blocks: boolean }[]>([])

export const messages = {
  toasts: shallowReactive<Toast[]>([]),
  /** Text of the blocking loading mask, if shown. */
  mask: computed(() => masks.find((mask) => mask.blocks)?.title),
  /** Text of a loading indicator that doesn't block the page, if shown. */
  nonBlockingMask: computed(() => masks.find((mask) => !mask.blocks)?.title),
  question: shallowRef<Question & { id: number; answer: (confirmed: boolean) => void }>(),
}

let lastId = 0
let hasTouchedSinceToast = false
addEventListener('pointerdown', () => (hasTouchedSinceToast = true), true)

const timers = new Map<string, ReturnType<typeof setTimeout>>()
function startTimer({ text, duration }: Toast) {
  clearTimeout(timers.get(text))
  if (!document.hidden) timers.set(text, setTimeout(hideToast, duration, text))
}
// A user who looks at another app doesn't see the toasts, so their time starts again at the return.
document.addEventListener('visibilitychange', () => messages.toasts.forEach(startTimer))

/**
 * Shows a short text. One that asks for a field, such as 请输入姓名, also highlights that field, even if the text comes
 * from the service. Several texts are stacked, but those from before the last touch are removed. Repeating one extends
 * its time.
 */
export function toast(
  text: string | null | undefined,
  { icon, position = 'center', duration = 2000 }: Partial<Omit<Toast, 'id' | 'text'>> = {},
) {
  if (!text) return
  const { toasts } = messages
  if (hasTouchedSinceToast) toasts.splice(0, toasts.length, ...toasts.filter((shown) => shown.text === text))
  hasTouchedSinceToast = false
  const shown = { id: ++lastId, text, icon, position, duration }
  if (!toasts.some((one) => one.text === text)) toasts.push(shown)
  startTimer(shown)
  // In a microtask, so that an error in the highlighting breaks neither the message nor the caller.
  queueMicrotask(() => highlightField(text))
}

/** Removes a toast, for instance because the page shows the same text. */
export function hideToast(text: string) {
  const index = messages.toasts.findIndex((shown) => shown.text === text)
  if (index >= 0) messages.toasts.splice(index, 1)
}

/** The loading indicator. */
export const loading = {
  /** Returns the function that hides it. It stays as long as any caller still needs it. */
  show(title = 'loading', { blocks = true } = {}) {
    const mask = { title, blocks }
    masks.push(mask)
    return () => void (masks.includes(mask) && masks.splice(masks.indexOf(mask), 1))
  },
}

const questions = new Map<string, Promise<boolean>>()
let lastAnswer: Promise<unknown> = Promise.resolve()

/**
 * Shows a confirm dialog and resolves with whether it was confirmed. Questions are queued; one with the same text is
 * asked only once.
 */
export function ask(text: string, options: Partial<Omit<Question, 'text'>> = {}) {
  const asked = questions.get(text)
  if (asked) return asked
  const question = { title: '温馨提示', confirm: '确定', cancel: '取消', ...options, text }
  const answer = lastAnswer.then(
    () =>
      new Promise<boolean>(
        (resolve) => (messages.question.value = { ...question, id: ++lastId, answer: resolve }),
      ),
  )
  lastAnswer = answer.then(() => {
    messages.question.value = undefined
    questions.delete(text)
  })
  questions.set(text, answer)
  return answer
}
