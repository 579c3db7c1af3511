import { expect, test } from 'vitest'
import { boxAfter, boxesOf, checkPlate, withBox } from './plate'

test('typing stops at the seventh box and then overwrites it', () => {
  let [plate, box] = ['', 0]
  for (const key of '浙A123456') [plate, box] = [withBox(plate, box, key), boxAfter(box)]
  expect([plate, box]).toEqual(['浙A12346', 6])
  expect([withBox(plate, 7, 'D'), boxAfter(7)]).toEqual(['浙A12346D', 7])
})

test('the other boxes keep their characters when one is emptied', () => {
  expect(boxesOf(withBox('浙AD12345', 2, ''))).toEqual(['浙', 'A', '', '1', '2', '3', '4', '5'])
  expect(withBox('浙AD12345', 7, '')).toBe('浙AD1234')
})

test.each([
  ['浙A12345', true],
  ['浙AD12345', true],
  ['浙A1234', false],
  ['浙A 12345', false],
  [' AD12345', false],
  ['', false],
])('"%s" is a complete plate: %s', (plate, isWhole) => {
  expect(checkPlate(plate)).toBe(isWhole ? undefined : '请输入完整车牌号')
})
