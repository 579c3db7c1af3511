import { box, choose, circle, gradient, group, line, repeat, shape, svg, text } from '../../draw'
import { product } from '../../shop/pictures/goods'

const skyline = (fill: string) =>
  repeat(11, (index) => {
    const height = 60 + ((index * 67) % 130)
    return box(420 + index * 34, 330 - height, 28, height, fill, 3)
  })

const key = [
  circle(0, 0, 44, '#FFFFFF'),
  circle(0, 0, 20, '#2A78EC'),
  box(36, -9, 120, 18, '#FFFFFF', 6),
  box(118, 4, 14, 30, '#FFFFFF', 4),
  box(92, 4, 14, 22, '#FFFFFF', 4),
]

const banners = [
  {
    from: '#2A78EC',
    to: '#6FA9F7',
    title: '住得安心，管得省心',
    words: '账单、报修、门锁，一处搞定',
    art: () => [skyline('#FFFFFF30'), group('translate(560 170) rotate(-24)', key)],
  },
  {
    from: '#2F8F83',
    to: '#8CCBB8',
    title: '智能门锁 以旧换新',
    words: '远程开门，密码一键分享',
    art: () => group('translate(470 10) scale(0.52)', ...product('lock')),
  },
  {
    from: '#51629A',
    to: '#9FAEDB',
    title: '省心用电，一目了然',
    words: '分时计量，用电异常及时提醒',
    art: () => group('translate(470 10) scale(0.52)', ...product('meter')),
  },
]

export function advert(variant: number) {
  const { from, to, title, words, art } = choose(banners, variant)
  return svg(
    800,
    330,
    `<defs>${gradient('back', from, to)}</defs>`,
    box(0, 0, 800, 330, 'url(#back)'),
    circle(90, 330, 150, '#FFFFFF14'),
    circle(330, -30, 120, '#FFFFFF14'),
    art(),
    text(52, 148, 46, '#FFFFFF', title, 700),
    text(54, 200, 24, '#FFFFFFD9', words),
    box(54, 228, 124, 42, '#FFFFFF', 21),
    text(116, 256, 20, from, '了解更多', 600, 'middle'),
  )
}

/** A sheet of paper on a coloured background, for notices, news and guides. */
export function article(variant: number) {
  const [ground, ink] = choose(
    [
      ['#E3EDFB', '#2A78EC'],
      ['#E5F1EC', '#3E8E7E'],
      ['#F5ECDF', '#C98A5B'],
      ['#EAE8F5', '#7A78B8'],
    ] as const,
    variant,
  )
  return svg(
    480,
    320,
    box(0, 0, 480, 320, ground),
    circle(400, 60, 90, '#FFFFFF59'),
    box(150, 56, 180, 230, '#FFFFFF', 12),
    box(174, 84, 96, 14, ink, 7),
    repeat(4, (index) => box(174, 118 + index * 24, index === 3 ? 84 : 132, 9, '#DCE4EE', 4)),
    choose(
      [
        [circle(318, 240, 36, ink), line('M302 240L314 252L336 228', '#FFFFFF', 7)],
        [shape('M282 262V222L318 196L354 222V262Z', ink), box(309, 232, 18, 30, '#FFFFFF', 3)],
        [circle(318, 240, 36, ink), line('M318 222V242L332 250', '#FFFFFF', 6)],
      ],
      variant,
    ),
  )
}

export const logo = () =>
  svg(
    200,
    200,
    `<defs>${gradient('logo', '#4C92F5', '#1F63D0')}</defs>`,
    box(0, 0, 200, 200, 'url(#logo)', 46),
    shape('M46 100L100 52L154 100V146Q154 154 146 154H54Q46 154 46 146Z', '#FFFFFF'),
    circle(100, 108, 15, '#1F63D0'),
    shape('M93 114H107L112 140H88Z', '#1F63D0'),
  )
