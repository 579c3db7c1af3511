import { expect, test } from 'vitest'
import { mayResubmit } from './enterprise'

const noon = Date.parse('2026-05-01T12:00+08:00')

test.each([
  ['2026-05-01 11:30:00', false],
  ['2026-05-01 11:29:59', true],
  ['2026/5/1 11:00', true],
  ['just now', false],
  [null, false],
])('at noon, a submission last changed at %s can be replaced: %s', (edit_time, expected) => {
  expect(mayResubmit({ edit_time }, noon)).toBe(expected)
})
