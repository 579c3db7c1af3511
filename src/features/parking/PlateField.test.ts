import { expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mountTestPage } from '@/testing/page'
import PlateField from './PlateField.vue'

/** The plate after taps on its boxes, by number, and on keys. `<` is the key that deletes. */
async function typed(stored: string, taps: string) {
  const plate = ref(stored)
  const { close } = mountTestPage(() =>
    h(PlateField, { modelValue: plate.value, 'onUpdate:modelValue': (text) => (plate.value = text) }),
  )
  for (const tap of taps.split(' ')) {
    const name = tap === '<' ? '删除' : `车牌第${tap[1]}位`
    const button = /[#<]/.test(tap)
      ? document.querySelector<HTMLElement>(`[aria-label^=${name}]`)
      : [...document.querySelectorAll<HTMLElement>('.keys button')].find((key) => key.textContent === tap)
    button!.click()
    await nextTick()
  }
  close()
  return plate.value
}

test.each([
  ['浙A12345', '#4 < 7', '浙A17345'],
  ['浙A12345', '#4 8 < 7', '浙A17345'],
  ['浙A12345', '#4 9 8 < < 6 7', '浙A16745'],
  ['浙A1234', '#7 8 < 5', '浙A12345'],
  ['浙A12345', '#7 < < 6 7', '浙A12367'],
  ['浙AD12345', '#8 < 6', '浙AD12346'],
  ['浙AD12356', '#8 < < 6 7', '浙AD12367'],
  ['浙AD12395', '#7 3 < 4', '浙AD12345'],
  ['浙AD1239', '#8 < 4 5', '浙AD12345'],
  ['浙AD12356', '#6 7 8 9', '浙AD12789'],
  ['浙AD12356', '#1 苏 B 1 2 3 9 8', '苏B12398'],
  ['浙AD12356', '#3 9 8 7 6 5', '浙A98765'],
  ['浙AD12356', '#1 苏 B F 1 2 3 9 8', '苏BF12398'],
  ['浙AD12356', '#1 苏 B F 1 2 3 9 < 8 7', '苏BF12387'],
  ['浙AD12356', '#1 苏 #2 B', '苏BD12356'],
])('%s, corrected by %s, becomes %s', async (stored, taps, expected) => {
  expect(await typed(stored, taps)).toBe(expected)
})
