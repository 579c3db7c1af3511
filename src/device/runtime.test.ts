import { expect, test } from 'vitest'
import { parseDeepLink } from './runtime'

test.each([
  [
    'domolia://pages/index/trafe_tation?q=https%3A%2F%2Fa.example%2F%3Fcode%3D1',
    'pages/index/trafe_tation',
    { q: 'https://a.example/?code=1' },
  ],
  [
    'domolia://pages/index/index?type=electric&device_no=12&force=1',
    'pages/index/index',
    { type: 'electric', device_no: '12' },
  ],
  ['domolia://pages/index/index?type=qrcode&code=A1#x', 'pages/index/index', { type: 'qrcode', code: 'A1' }],
])('%s opens a page', (url, route, query) => {
  expect(parseDeepLink(url)).toEqual({ route, query })
})

test.each([
  'domolia://pages/index/index',
  'domolia://pages/index/index?q=1',
  'domolia://pages/index/myinfo?type=1',
  'domolia://pages/index/../index/index?type=1',
  'domolia://toString?type=1',
  'https://pages/index/index?type=1',
  'javascript:domolia://pages/index/index?type=1',
])('%s opens nothing', (url) => {
  expect(parseDeepLink(url)).toBeUndefined()
})
