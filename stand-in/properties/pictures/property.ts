/*
 * Draws three kinds of buildings as SVG pictures on an 800 by 600 canvas. Each exported function
 * takes a variant number that picks colours and, for some, small changes of form. It hands its
 * shapes to scenery, which puts sky, skyline and ground behind them. Later shapes cover earlier
 * ones, so the order of arguments decides what stands in front.
 */
import { box, choose, circle, gradient, group, line, repeat, shape, svg, type Drawing } from '../../draw'

const skies = [
  ['#CFE3F9', '#F5F9FE'],
  ['#D9E4F2', '#FAF6F0'],
  ['#CFE8EC', '#F4FAFA'],
] as const

function scenery(variant: number, ...front: Drawing[]) {
  const [from, to] = choose(skies, variant)
  return svg(
    800,
    600,
    `<defs>${gradient('sky', from, to)}</defs>`,
    box(0, 0, 800, 600, 'url(#sky)'),
    circle(variant % 2 ? 640 : 170, 130, 52, '#FFFFFFB0'),
    repeat(9, (index) => {
      // Multiplying and taking the remainder gives uneven heights that are the same on each run,
      // from 70 to 179. With variant 1, block 0 is 70 + 31 = 101 high and block 2 is 70 + (137 %
      // 110) = 97.
      const height = 70 + ((index * 53 + variant * 31) % 110)
      // Subtracting the height from 500 stands each block on the ground line. The row runs from x
      // = -12 to 802, so it leaves no gap at either edge.
      return box(index * 92 - 12, 500 - height, 78, height, '#BFD2E8', 3)
    }),
    box(0, 500, 800, 100, '#D5DFEA'),
    box(0, 540, 800, 60, '#C4D0DE'),
    ...front,
  )
}

/**
 * The tree is drawn around the origin with its foot at 0. SVG scales it first and then moves it,
 * so the foot lands on y = 520 whatever the size.
 */
const tree = (x: number, size: number, leaf = '#8FBBA6') =>
  group(
    `translate(${x} 520) scale(${size})`,
    box(-5, -70, 10, 70, '#8C7A6B', 3),
    circle(0, -104, 44, leaf),
    circle(-26, -84, 30, leaf),
    circle(24, -80, 32, leaf),
    circle(14, -118, 20, '#FFFFFF26'),
  )

/** Rows of windows, some of them lit. */
const windows = (
  x: number,
  y: number,
  columns: number,
  rows: number,
  step: [number, number],
  size: [number, number],
) =>
  repeat(columns * rows, (index) => {
    // The index runs row by row: the remainder is the column and the quotient the row. With 5
    // columns, x = 138, y = 212 and steps of 28 and 32, window 7 is in column 2 of row 1, at 194,
    // 244.
    const left = x + (index % columns) * step[0]
    const top = y + Math.floor(index / columns) * step[1]
    // One window in 11 is lit. With 5 columns these are windows 6, 17, 28 and so on, since 6 * 7 +
    // 5 = 47 leaves 3. The pattern shifts with the number of columns.
    const glass = (index * 7 + columns) % 11 === 3 ? '#FBDDA6' : '#8FB0D8'
    return (
      box(left, top, size[0], size[1], glass, 2) + box(left, top, size[0] / 2 - 1, size[1], '#FFFFFF33', 2)
    )
  })

/**
 * Walls and accents are chosen with the same variant, so the two lists pair up by position and
 * should stay equally long.
 */
const walls = ['#F7F9FC', '#F3EFE8', '#EEF3F6'] as const
const accents = ['#2A78EC', '#C98A5B', '#3E8E8A'] as const

/**
 * The three blocks differ in height but all end at y = 520, where the trees stand: 190 + 330, 70 +
 * 450 and 240 + 280. Changing a block's top means changing its height by the same amount.
 */
export function tower(variant: number) {
  const wall = choose(walls, variant)
  const accent = choose(accents, variant)
  return scenery(
    variant,
    box(120, 190, 170, 330, '#DCE6F2', 4),
    windows(138, 212, 5, 9, [28, 32], [18, 18]),
    box(300, 70, 230, 450, wall, 6),
    box(500, 70, 30, 450, '#00000010'),
    box(300, 70, 230, 12, accent, 4),
    windows(322, 104, 6, 12, [31, 31], [21, 19]),
    box(540, 240, 150, 280, '#E6EDF6', 4),
    windows(556, 262, 4, 7, [32, 34], [22, 20]),
    box(370, 472, 90, 48, '#4D6C94', 3),
    box(414, 472, 3, 48, '#FFFFFF80'),
    box(350, 460, 130, 12, accent, 3),
    tree(90, 1),
    tree(250, 0.7, '#A5CBB7'),
    tree(585, 0.75),
    tree(730, 1.1, '#A5CBB7'),
  )
}

export function house(variant: number) {
  const wall = choose(['#F4ECDF', '#F7F9FC', '#E9EFF3'] as const, variant)
  const accent = choose(['#C98A5B', '#2A78EC', '#5B7C99'] as const, variant)
  // Even variants have 4 floors and odd ones 5. At 82 per floor, `top` is 172 or 90, and the
  // wall's height is derived from it so that the house still ends at 520.
  const floors = 4 + (variant % 2)
  const top = 500 - floors * 82
  return scenery(
    variant,
    box(150, top - 14, 500, 520 - top + 14, wall, 4),
    box(140, top - 22, 520, 16, accent, 3),
    repeat(floors, (floor) => {
      // Floor 0 is the uppermost. In a house of 4 floors its windows start at 184 and those of the
      // lowest floor at 430.
      const y = top + 12 + floor * 82
      return [180, 290, 450, 560]
        .map((x) => {
          // The third opening on the lowest floor is the one that gets no railing.
          const door = floor === floors - 1 && x === 450
          const rail =
            box(x - 8, y + 44, 76, 4, accent, 2) +
            repeat(9, (bar) => box(x - 6 + bar * 9, y + 46, 2, 16, '#8A99AB')).join('')
          return (
            box(x, y, 60, 58, '#9DBBDD', 3) +
            box(x + 29, y, 3, 58, '#FFFFFF') +
            box(x, y, 60, 18, '#FFFFFF40') +
            (door ? '' : rail)
          )
        })
        .join('')
    }),
    box(372, top + 6, 56, 520 - top - 6, '#00000010'),
    repeat(floors - 1, (floor) => box(384, top + 22 + floor * 82, 32, 40, '#B7CDE6', 3)),
    box(376, 454, 48, 66, '#5A6B80', 4),
    circle(414, 490, 3, '#FFFFFF'),
    box(362, 444, 76, 10, accent, 3),
    tree(96, 1.1),
    tree(706, 1.2, '#A5CBB7'),
    tree(640, 0.6),
  )
}

/**
 * The roof helper takes the left edge, the eaves line and the width of the wall. It overhangs 26
 * on both sides, and the width of 340 gives floor(340 / 22) = 15 tile marks.
 */
export function courtyard(variant: number) {
  const leaf = choose(['#9CC4A8', '#E4B88A', '#8FBBA6'] as const, variant)
  const roof = (x: number, y: number, width: number) =>
    shape(
      `M${x - 26} ${y}Q${x + 8} ${y - 10} ${x + 46} ${y - 62}H${x + width - 46}Q${x + width - 8} ${y - 10} ${x + width + 26} ${y}Z`,
      '#55637A',
    ) +
    repeat(Math.floor(width / 22), (tile) =>
      line(`M${x + 16 + tile * 22} ${y - 6}V${y - 18}`, '#6F7E96', 4),
    ).join('') +
    line(`M${x + 40} ${y - 64}H${x + width - 40}`, '#414D61', 8)
  // Placed by its upper left corner: a frame of 62 by 64, a pane inset by 5, and two bars each way
  // across the pane.
  const lattice = (x: number, y: number) =>
    box(x, y, 62, 64, '#A8784F', 3) +
    box(x + 5, y + 5, 52, 54, '#F8E7C4') +
    line(
      `M${x + 22} ${y + 5}V${y + 59}M${x + 40} ${y + 5}V${y + 59}M${x + 5} ${y + 23}H${x + 57}M${x + 5} ${y + 42}H${x + 57}`,
      '#A8784F',
      3,
    )
  // The first tree precedes the wall and side building, so they hide its lower part. The tree at
  // 706 follows the right side building and stands in front of it.
  return scenery(
    variant,
    tree(200, 1.9, leaf),
    box(260, 250, 340, 270, '#FBFBFA'),
    roof(260, 252, 340),
    lattice(300, 280),
    lattice(399, 280),
    lattice(498, 280),
    box(250, 372, 360, 12, '#6F7E96', 3),
    lattice(300, 412),
    lattice(498, 412),
    box(394, 404, 72, 116, '#8B5E3C', 3),
    line('M430 408V518', '#6E4930', 3),
    circle(420, 464, 4, '#E7C58B'),
    circle(440, 464, 4, '#E7C58B'),
    box(40, 420, 212, 100, '#F4F5F5'),
    box(30, 406, 232, 16, '#55637A', 5),
    circle(146, 478, 34, '#CBD8E4'),
    box(608, 420, 162, 100, '#F4F5F5'),
    box(598, 406, 182, 16, '#55637A', 5),
    tree(706, 1.2, leaf),
    circle(372, 420, 11, '#E2725B'),
    circle(488, 420, 11, '#E2725B'),
  )
}
