import { box, choose, circle, shape, svg } from '../draw'

export const face = (variant: number) =>
  svg(
    240,
    240,
    box(0, 0, 240, 240, choose(['#dbe8fb', '#e3f2e9', '#fbecd9'], variant)),
    circle(120, 96, 46, '#e8bf9c'),
    shape('M32 240a88 88 0 0 1 176 0z', choose(['#3b5b8c', '#4f7a65', '#8c5b3b'], variant)),
  )
