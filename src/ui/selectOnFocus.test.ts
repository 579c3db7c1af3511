import { h, nextTick, ref } from 'vue'
import { expect, test } from 'vitest'
import { mountTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import NumberField from './form/NumberField.vue'

/** Random steps of a user who pays a part, while the service or a button may still change the amount. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  const amount = ref('900.00')
  const { root } = mountTestPage(() =>
    h(NumberField, { modelValue: amount.value, 'onUpdate:modelValue': (figure) => (amount.value = figure) }),
  )
  const input = root.querySelector('input')!
  /** The amount after the user's last input. */
  let typed = ''
  let isReplacing = false

  for (pick of steps) {
    const step = pick(['tap', 'tap', 'tap beside', 'next key', 'leave', 'type', 'type', 'changed'])
    const hadFocus = document.activeElement === input
    if (step === 'leave') {
      input.blur()
      typed = ''
    }
    if (step === 'next key') input.focus()
    if (!hadFocus || step.startsWith('tap')) isReplacing = amount.value !== typed
    if (step === 'tap') {
      input.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }))
      input.focus()
      input.setSelectionRange(1, 1)
      input.click()
    }
    if (step === 'tap beside') {
      input.focus()
      input.parentElement!.click()
    }
    if (step === 'type' && hadFocus) {
      const digit = pick(['1', '2'])
      const [start, end] = [input.selectionStart!, input.selectionEnd!]
      const before = input.value
      input.dispatchEvent(new InputEvent('beforeinput', { bubbles: true }))
      input.value = before.slice(0, start) + digit + before.slice(end)
      input.setSelectionRange(start + 1, start + 1)
      input.dispatchEvent(new InputEvent('input', { bubbles: true }))
      await nextTick()
      if (isReplacing) expect(amount.value, 'the first digit replaces the whole proposal').toBe(digit)
      else expect(amount.value.length, 'a later one replaces nothing').toBe(before.length + 1)
      typed = amount.value
      isReplacing = false
    }
    if (step === 'changed') amount.value = pick(['5.00', '1332.54'])
    await nextTick()
  }
}

test('typing replaces an amount, as a whole, until the user has typed one', () => checkWalks(200, walk))
