import { computed, shallowReactive, shallowRef } from 'vue'
import { showField } from './hint'

export interface Toast {
  id: number
  text: string
  icon?: 'success' | 'error'
  place: 'center' | 'bottom'
}

interface ToastOptions {
  icon?: Toast['icon']
  place?: Toast['place']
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
  stays?: boolean
}

const holds = shallowReactive<{ title: string; blocks: boolean }[]>([])

export const messages = {
  toasts: shallowReactive<Toast[]>([]),
  /** The title of the loading mask while it is up. */
  mask: computed(() => holds.find((hold) => hold.blocks)?.title),
  /** The title of work that shows, but lets the user go on. */
  notice: computed(() => holds.find((hold) => !hold.blocks)?.title),
  question: shallowRef<Question & { id: number; answer: (confirmed: boolean) => void }>(),
}

let lastId = 0
const endings = new Map<string, ReturnType<typeof setTimeout>>()

/** A short text. Several in a row stand below one another; one that is said again stays for longer. */
export function toast(
  text: string | null | undefined,
  { icon, place = 'center', duration = 2000 }: ToastOptions = {},
) {
  if (!text) return
  const { toasts } = messages
  const position = () => toasts.findIndex((shown) => shown.text === text)
  if (position() < 0) toasts.push({ id: ++lastId, text, icon, place })
  const end = () => {
    endings.delete(text)
    if (position() >= 0) toasts.splice(position(), 1)
  }
  clearTimeout(endings.get(text))
  endings.set(text, setTimeout(end, duration))
  // On its own: what only decorates must stop neither the message nor whoever says it.
  queueMicrotask(() => showField(text))
}

/** The one mask that keeps touches away while something runs. */
export const loading = {
  /** Until the returned function is called, whatever else happens. */
  hold(title = 'loading', { blocks = true } = {}) {
    const hold = { title, blocks }
    holds.push(hold)
    return () => void (holds.includes(hold) && holds.splice(holds.indexOf(hold), 1))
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
