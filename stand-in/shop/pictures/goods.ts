import { box, circle, gradient, line, repeat, shape, svg, type Drawing } from '../../draw'

const backgrounds = {
  blue: ['#E8F0FB', '#D3E2F6'],
  sand: ['#F6F0E7', '#EADFCF'],
  green: ['#E7F2EE', '#D2E5DE'],
} as const

const keys = (x: number, y: number, step: number, radius: number, fill: string) =>
  repeat(12, (index) => circle(x + (index % 3) * step, y + Math.floor(index / 3) * step, radius, fill))

/** The products of the shop, each with its background colour. */
export const products: Record<string, [ground: keyof typeof backgrounds, ...shapes: Drawing[]]> = {
  lock: [
    'blue',
    box(232, 90, 136, 410, '#2F3B4F', 30),
    box(240, 98, 120, 394, '#3C4A63', 26),
    keys(268, 146, 32, 9, '#9DB8E0'),
    circle(300, 300, 20, '#2A78EC'),
    circle(300, 300, 12, '#8FB7F5'),
    box(286, 352, 178, 34, '#C5CEDB', 17),
    circle(300, 369, 26, '#E3E8EF'),
    box(288, 430, 24, 34, '#1F2937', 6),
  ],
  meter: [
    'sand',
    box(190, 110, 220, 390, '#FFFFFF', 18),
    box(190, 400, 220, 100, '#E4E9F0', 18),
    box(216, 146, 168, 88, '#CFE0C9', 8),
    `<text x="300" y="206" font-size="46" font-family="monospace" text-anchor="middle" fill="#33483A">0862.4</text>`,
    circle(240, 272, 9, '#E2725B'),
    circle(272, 272, 9, '#3FAE7C'),
    box(216, 304, 168, 10, '#DDE4EC', 5),
    box(216, 326, 120, 10, '#DDE4EC', 5),
    repeat(4, (index) => circle(226 + index * 50, 450, 14, '#A9B6C6')),
  ],
  water: [
    'blue',
    box(90, 300, 420, 74, '#B58A5A', 14),
    box(90, 290, 50, 94, '#9C7548', 10),
    box(460, 290, 50, 94, '#9C7548', 10),
    circle(300, 300, 130, '#2A6FC9'),
    circle(300, 300, 108, '#FFFFFF'),
    box(236, 250, 128, 40, '#26364D', 6),
    `<text x="300" y="280" font-size="28" font-family="monospace" text-anchor="middle" fill="#FFFFFF">01936</text>`,
    circle(262, 340, 20, '#E8EEF6'),
    line('M262 340L272 328', '#E2725B', 4),
    circle(332, 340, 20, '#E8EEF6'),
    line('M332 340L332 324', '#E2725B', 4),
  ],
  gateway: [
    'green',
    line('M210 360V170M390 360V170', '#D5DCE5', 16),
    box(150, 340, 300, 150, '#FFFFFF', 34),
    box(150, 440, 300, 50, '#EDF1F6', 25),
    repeat(4, (index) => circle(226 + index * 50, 466, 6, index === 2 ? '#F2B45A' : '#3FAE7C')),
    line('M262 250Q300 214 338 250M278 278Q300 256 322 278', '#2A78EC', 12),
    circle(300, 304, 9, '#2A78EC'),
  ],
  card: [
    'blue',
    `<g transform="rotate(-12 300 300)">${box(140, 180, 320, 200, '#7FA6E0', 22)}</g>`,
    box(140, 220, 320, 200, '#2A78EC', 22),
    shape('M140 350Q300 290 460 370V398Q460 420 438 420H162Q140 420 140 398Z', '#FFFFFF26'),
    box(174, 262, 54, 42, '#F3D08A', 8),
    line('M392 262Q410 283 392 304M406 250Q430 283 406 316', '#FFFFFF', 6),
    box(174, 372, 130, 12, '#FFFFFFA0', 6),
  ],
  gate: [
    'blue',
    box(284, 380, 32, 118, '#8D99AA', 6),
    box(200, 100, 200, 300, '#26364D', 26),
    box(216, 140, 168, 200, '#4E7FC4', 12),
    circle(300, 218, 34, '#FFFFFFD0'),
    shape('M240 322Q300 236 360 322V330H240Z', '#FFFFFFD0'),
    line('M232 176V156H252M348 156H368V176M232 304V324H252M348 324H368V304', '#9FE0C2', 6),
    circle(300, 121, 8, '#0F172A'),
    circle(300, 370, 10, '#3FAE7C'),
  ],
  socket: [
    'sand',
    box(170, 150, 260, 260, '#FFFFFF', 40),
    box(190, 170, 220, 220, '#F3F6FA', 30),
    line('M262 232L246 262M338 232L354 262', '#5B6A80', 14),
    line('M262 306V330M338 306V330', '#5B6A80', 14),
    circle(300, 206, 8, '#2A78EC'),
  ],
  lamp: [
    'sand',
    box(210, 480, 180, 20, '#5B6A80', 10),
    line('M300 480L250 330L340 220', '#5B6A80', 14),
    circle(250, 330, 14, '#8D99AA'),
    shape('M300 190L392 150L430 236Q390 280 330 262Z', '#2A78EC'),
    circle(384, 250, 22, '#FBE2A6'),
    shape('M340 270L430 236L500 480H300Z', '#FBE2A640'),
  ],
  bedding: [
    'green',
    box(150, 400, 300, 84, '#7FA6E0', 26),
    box(150, 330, 300, 84, '#BCD3F0', 26),
    box(150, 262, 300, 80, '#FFFFFF', 26),
    shape('M178 250Q170 170 240 178H360Q430 170 422 250Q430 276 400 270H200Q170 276 178 250Z', '#F3F7FC'),
    line('M206 196Q300 226 394 196', '#D5E1F0', 5),
  ],
  smoke: [
    'blue',
    circle(300, 300, 160, '#FFFFFF'),
    circle(300, 300, 128, '#EDF2F8'),
    circle(300, 300, 92, '#FFFFFF'),
    repeat(16, (index) => {
      const angle = (index * Math.PI) / 8
      return circle(
        Math.round(300 + Math.cos(angle) * 110),
        Math.round(300 + Math.sin(angle) * 110),
        6,
        '#B8C5D6',
      )
    }),
    circle(300, 300, 16, '#E2725B'),
  ],
}

/** A product without its background, 600 by 600. */
export function product(name: string) {
  const [, ...shapes] = products[name] ?? []
  return [
    circle(300, 290, 210, '#FFFFFF66'),
    '<ellipse cx="300" cy="500" rx="170" ry="18" fill="#1F2F4A1A"/>',
    ...shapes,
  ]
}

export function goods(name: string) {
  const [from, to] = backgrounds[products[name]?.[0] ?? 'blue']
  return svg(
    600,
    600,
    `<defs>${gradient('ground', from, to)}</defs>`,
    box(0, 0, 600, 600, 'url(#ground)'),
    ...product(name),
  )
}
