import { box, choose, shape, svg } from '../draw'

/** The picture taken by a lane's camera. */
export function carAtGate(variant: number) {
  const paint = choose(['#e8eaee', '#35445c', '#b5413a', '#5b86b8'], variant)
  return svg(
    320,
    200,
    box(0, 0, 320, 200, '#aab4c0'),
    box(0, 120, 320, 80, '#666e79'),
    [96, 200].map((x) => box(x, 140, 24, 28, '#1d2433', 5)),
    shape('M104 96l16-44h80l16 44z', paint),
    shape('M116 92l11-32h66l11 32z', '#28323f'),
    box(88, 90, 144, 60, paint, 14),
    [98, 196].map((x) => box(x, 104, 26, 12, '#fff6cf', 5)),
    box(138, 126, 44, 14, '#1f66d0', 2),
  )
}
