import { ref } from 'vue'
import { onSystemBack } from '@/framework'

/** A popup that asks for a text. `open` answers what was typed, or nothing when the user has given up. */
export function usePrompt() {
  const show = ref(false)
  const typed = ref('')
  let settle: (answer?: string) => void

  function open(start = '') {
    typed.value = start
    show.value = true
    return new Promise<string | undefined>((resolve) => (settle = resolve))
  }
  function close(answer?: string) {
    show.value = false
    settle(answer)
  }
  onSystemBack(() => {
    if (!show.value) return false
    close()
    return true
  })
  return { show, typed, open, close }
}
