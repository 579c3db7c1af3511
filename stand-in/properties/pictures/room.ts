/*
 * Draws a bedroom and a living room as SVG pictures on an 800 by 600 canvas. The variant picks a
 * palette, which both the room and its furniture use. Window and plant are lists of shapes placed
 * by coordinates, and scene lays wall, floor and skirting under whatever it is given. Shapes are
 * painted in order, so furniture has to be listed from back to front.
 */
import { box, choose, circle, gradient, line, repeat, shape, svg, type Drawing } from '../../draw'

/**
 * `wall` and `floor` colour the room itself; `main`, `soft` and `warm` colour curtains, textiles
 * and lamps. A new palette needs all five.
 */
const palettes = [
  { wall: '#EAF0F7', floor: '#D9C7B0', main: '#6E93C8', soft: '#BCD0EA', warm: '#F0D9A8' },
  { wall: '#F3EEE6', floor: '#CDB79C', main: '#7FA08F', soft: '#C9DACF', warm: '#E9B98C' },
  { wall: '#E8F0F0', floor: '#D3CABD', main: '#4F7F8C', soft: '#B6D3D8', warm: '#F2C9A4' },
  { wall: '#F0EDF3', floor: '#D0BFA9', main: '#8184B5', soft: '#CBCDE6', warm: '#F3D6B0' },
] as const

type Palette = (typeof palettes)[number]

/**
 * `x` and `width` describe the glass; frame, curtains and rail reach beyond it on both sides. The
 * sky fill refers to the gradient that scene defines, so the result only works inside a scene.
 */
const windowView = (x: number, width: number, palette: Palette) => [
  box(x - 10, 90, width + 20, 230, '#FFFFFF', 4),
  box(x, 100, width, 210, 'url(#sky)'),
  repeat(Math.floor(width / 44), (index) => {
    // Heights range from 40 to 99, and the blocks stand on the lower edge of the glass at 310. A
    // width of 210 fits 4 blocks and 220 fits 5, the last ending at x + 218.
    const height = 40 + ((index * 37) % 60)
    return box(x + 8 + index * 44, 310 - height, 34, height, '#B9CDE4', 2)
  }),
  box(x + width / 2 - 3, 100, 6, 210, '#FFFFFF'),
  shape(`M${x - 34} 80H${x + 26}Q${x + 6} 230 ${x + 4} 350H${x - 34}Z`, palette.soft),
  shape(
    `M${x + width + 34} 80H${x + width - 26}Q${x + width - 6} 230 ${x + width - 4} 350H${x + width + 34}Z`,
    palette.soft,
  ),
  box(x - 48, 72, width + 96, 8, '#8D99AA', 4),
]

/**
 * `y` is where the stems start. The pot reaches from 8 above that to 46 below and comes last, so
 * it hides the foot of the stems.
 */
const plant = (x: number, y: number) => [
  line(
    `M${x} ${y}V${y - 90}M${x} ${y - 30}L${x - 26} ${y - 78}M${x} ${y - 40}L${x + 28} ${y - 92}`,
    '#6FA287',
    5,
  ),
  ...[
    [0, -104],
    [-32, -88],
    [34, -104],
    [-14, -66],
    [20, -62],
  ].map(([dx = 0, dy = 0]) => circle(x + dx, y + dy, 18, '#86B89C')),
  shape(`M${x - 26} ${y - 8}H${x + 26}L${x + 18} ${y + 46}H${x - 18}Z`, '#FFFFFF'),
]

/**
 * The skirting from 420 to 432 covers the seam between wall and floor at 430. The board lines run
 * from y = 462 to 598 in steps of 34.
 */
function scene(palette: Palette, ...things: Drawing[]) {
  return svg(
    800,
    600,
    `<defs>${gradient('sky', '#CFE3F9', '#F7FAFE')}</defs>`,
    box(0, 0, 800, 600, palette.wall),
    box(0, 430, 800, 170, palette.floor),
    repeat(5, (index) => line(`M0 ${462 + index * 34}H800`, '#0000000D', 2)),
    box(0, 420, 800, 12, '#FFFFFF'),
    ...things,
  )
}

export function bed(variant: number) {
  const palette = choose(palettes, variant)
  // Mattress, pillows, light cover and dark cover overlap in this order. Both covers end at 496,
  // exactly where the legs begin, so moving one means moving the others.
  return scene(
    palette,
    windowView(470, 210, palette),
    box(120, 130, 110, 80, '#FFFFFF', 3),
    box(130, 140, 90, 60, palette.soft),
    circle(190, 166, 12, palette.warm),
    shape('M130 200L162 164L190 200Z', palette.main),
    box(70, 270, 330, 190, palette.main, 14),
    box(60, 372, 350, 110, '#FFFFFF', 12),
    box(92, 336, 130, 56, '#F7F9FC', 16),
    box(246, 336, 130, 56, '#F7F9FC', 16),
    shape('M60 410Q240 380 410 410V484Q410 496 398 496H72Q60 496 60 484Z', palette.soft),
    shape('M60 450Q240 424 410 450V484Q410 496 398 496H72Q60 496 60 484Z', palette.main),
    box(80, 496, 14, 24, '#8B6F55', 3),
    box(376, 496, 14, 24, '#8B6F55', 3),
    box(424, 410, 74, 86, '#B8946F', 4),
    box(432, 420, 58, 30, '#CDAA84', 3),
    line('M461 410V364', '#8D99AA', 5),
    shape('M436 366H486L474 326H448Z', palette.warm),
    plant(720, 470),
  )
}

export function living(variant: number) {
  // The shift by one gives the living room a different palette from the bedroom of the same
  // variant.
  const palette = choose(palettes, variant + 1)
  // The sofa is built from its back through arms and seats to the cushions. The rug lies before it
  // in the list, and the table after it, so the table stands in front.
  return scene(
    palette,
    windowView(90, 220, palette),
    box(460, 130, 90, 110, '#FFFFFF', 3),
    box(470, 140, 70, 90, palette.soft),
    circle(505, 176, 18, palette.warm),
    box(566, 150, 70, 70, '#FFFFFF', 3),
    box(575, 159, 52, 52, palette.main),
    shape('M180 560Q410 512 640 560Q410 604 180 560Z', '#FFFFFF80'),
    box(330, 320, 340, 120, palette.main, 22),
    box(300, 366, 70, 116, palette.main, 20),
    box(630, 366, 70, 116, palette.main, 20),
    box(352, 398, 148, 64, palette.soft, 14),
    box(504, 398, 144, 64, palette.soft, 14),
    box(320, 452, 360, 34, palette.main, 10),
    box(372, 346, 70, 62, palette.warm, 12),
    box(574, 350, 62, 58, '#FFFFFF', 12),
    box(330, 486, 12, 24, '#8B6F55', 3),
    box(658, 486, 12, 24, '#8B6F55', 3),
    box(400, 518, 200, 14, '#B8946F', 6),
    line('M424 532L414 572M576 532L586 572', '#8B6F55', 7),
    box(450, 500, 44, 18, '#FFFFFF', 4),
    line('M740 500V250', '#8D99AA', 5),
    shape('M700 256H780L762 196H718Z', palette.warm),
    box(716, 498, 48, 8, '#8D99AA', 4),
    plant(60, 480),
  )
}
