import { expect, test } from 'vitest'
import { setupPages } from '@/framework/stack'
import { type Reach, resolveLink } from './links'

setupPages({
  pages: { 'pages/index/ggao': {}, 'pages/login/bindingmobile': { noDeepLink: true } },
  defaults: {},
  home: 'pages/index/index',
  quit: () => {},
})
const reaches: Reach[] = ['web', 'pages', 'apps']

test.each([
  ['https://rent.example/a.pdf', reaches],
  ['/pages/index/ggao?id=1', ['pages', 'apps']],
  ['weixin://dl/business/?t=1', ['apps']],
  ['itms-apps://apps.example/id1', ['apps']],
  ['pages/login/bindingmobile?openid=1', []],
  ['pages/none', []],
  ['java\tscript:alert(1)', []],
  ['\u0001 JavaScript:alert(1)', []],
  ['data:text/html,x', []],
  ['intent://x#Intent;end', []],
  ['file:///etc/passwd', []],
  [null, []],
])('%j may be opened as %j', (url, allowed) => {
  expect(reaches.filter((reach) => resolveLink(url, reach))).toEqual(allowed)
})

test.each([
  [
    'url=https://a.example/?id=5&next=https://b.example/',
    { url: 'https://a.example/?id=5&next=https://b.example/' },
  ],
  ['title=a&url=https://a.example/?id=5', { title: 'a', url: 'https://a.example/?id=5' }],
  ['url=https%3A%2F%2Fa.example%2F%3Fid%3D5&title=a', { title: 'a', url: 'https://a.example/?id=5' }],
])('a URL inside a link keeps its own query: %s', (text, query) => {
  expect(resolveLink(`pages/index/ggao?${text}`, 'pages')).toEqual({ route: 'pages/index/ggao', query })
})
