import { computed, shallowReactive, shallowRef } from 'vue'
import { highlightField } from './highlightField'

export interface Toast {
  id: number
  text: string
  icon?: 'success' | 'error'
  position: 'center' | 'bottom'
}

interface ToastOptions {
  icon?: Toast['icon']
  position?: Toast['position']
  duration?: number
}

export interface Question {
  text: string
  title: string
  confirm: string
  cancel: string
  /** What is confirmed can't be taken back. */
  tone?: 'danger'
  /** The app itself asks: the question stays when its page goes. */
  keepOnNavigate?: boolean
}

const masks = shallowReactive<{ title: string; blocks: boolean }[]>([])

export const messages = {
  toasts: shallowReactive<Toast[]>([]),
  /** The title of the loading mask while it is up. */
  mask: computed(() => masks.find((mask) => mask.blocks)?.title),
  /** The title of work that shows, but lets the user go on. */
  notice: computed(() => masks.find((mask) => !mask.blocks)?.title),
  question: shallowRef<Question & { id: number; answer: (confirmed: boolean) => void }>(),
}

let lastId = 0
const endings = new Map<string, ReturnType<typeof setTimeout>>()

/** A short text. Several in a row stand below one another; one that is said again stays for longer. */
export function toast(
  text: string | null | undefined,
  { icon, position = 'center', duration = 2000 }: ToastOptions = {},
) {
  if (!text) return
  const { toasts } = messages
  const index = () => toasts.findIndex((shown) => shown.text === text)
  if (index() < 0) toasts.push({ id: ++lastId, text, icon, position })
  const end = () => {
    endings.delete(text)
    if (index() >= 0) toasts.splice(index(), 1)
  }
  clearTimeout(endings.get(text))
  endings.set(text, setTimeout(end, duration))
  // On its own: what only decorates must stop neither the message nor whoever says it.
  queueMicrotask(() => highlightField(text))
}

/** The one mask that keeps touches away while something runs. */
export const loading = {
  /** Until the returned function is called, whatever else happens. */
  show(title = 'loading', { blocks = true } = {}) {
    const mask = { title, blocks }
    masks.push(mask)
    return () => void (masks.includes(mask) && masks.splice(masks.indexOf(mask), 1))
  },
}

const questions = new Map<string, Promise<boolean>>()
let lastAnswer: Promise<unknown> = Promise.resolve()

/** Asks a question with two buttons and tells whether it was confirmed. The same question is asked only once at a time. */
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
