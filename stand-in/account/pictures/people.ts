import { box, choose, circle, gradient, line, shape, svg, text, type Drawing } from '../../draw'

const backgrounds = ['#CFE0F6', '#DDEBE4', '#F2E3D2', '#E2DEF0', '#D5E8EC'] as const
const hairColors = ['#2F3542', '#4A3B36', '#3A3F52'] as const
const clothes = ['#2A78EC', '#5E9C86', '#C98A5B', '#7A78B8', '#4F7F8C'] as const

const hairstyles = [
  'M62 92Q56 42 100 42Q146 42 138 94Q134 70 116 66Q92 76 74 68Q66 76 62 92Z',
  'M58 136Q46 38 100 38Q154 38 142 136Q146 92 128 70Q98 82 72 72Q58 96 58 136Z',
  'M64 88Q62 46 102 44Q140 44 136 88Q130 62 100 62Q72 62 64 88Z',
]

export function avatar(variant: number) {
  return svg(
    200,
    200,
    box(0, 0, 200, 200, choose(backgrounds, variant)),
    shape('M30 200Q34 148 84 144H116Q166 148 170 200Z', choose(clothes, variant + 2)),
    box(86, 120, 28, 36, '#EFC3A4', 12),
    circle(100, 94, 36, '#F7D3B8'),
    shape(choose(hairstyles, variant), choose(hairColors, variant)),
    circle(87, 98, 3.5, '#39404E'),
    circle(113, 98, 3.5, '#39404E'),
    line('M90 113Q100 121 110 113', '#C9806A', 3),
  )
}

const card = (...shapes: Drawing[]) =>
  svg(
    640,
    400,
    `<defs>${gradient('card', '#E3EDF9', '#F6F1E8')}</defs>`,
    box(0, 0, 640, 400, 'url(#card)', 24),
    ...shapes,
  )

export const idcardFront = () =>
  card(
    text(50, 80, 24, '#55637A', '姓名　样本'),
    text(50, 130, 24, '#55637A', '性别　—　　民族　—'),
    text(50, 180, 24, '#55637A', '住址　示例地址'),
    text(50, 350, 24, '#55637A', '公民身份号码　SAMPLE'),
    box(440, 60, 150, 200, '#D5E0EE', 8),
    circle(515, 136, 36, '#B4C4D8'),
    shape('M460 260Q466 190 515 190Q564 190 570 260Z', '#B4C4D8'),
  )

export const idcardBack = () =>
  card(
    circle(110, 110, 46, '#E2725B'),
    text(210, 104, 32, '#55637A', '居民身份证（样本）', 600),
    text(210, 260, 24, '#55637A', '签发机关　示例机关'),
    text(210, 310, 24, '#55637A', '有效期限　示例'),
  )
