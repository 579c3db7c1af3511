import { writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { encode } from 'uqr'
import { test as base } from './app'

const fileOf = (worker: number) => join(tmpdir(), `camera-${worker}.y4m`)

/** Shows a QR code to the browser's camera, by writing the video file that replaces the camera. */
export function showCode(text: string) {
  const { data, size } = encode(text, { border: 6 })
  const side = size * 10
  const luminance = Buffer.alloc(side * side, 235)
  for (let y = 0; y < side; y++)
    for (let x = 0; x < side; x++) {
      if (data[Math.floor(y / 10)]![Math.floor(x / 10)]) luminance[y * side + x] = 16
    }
  const frame = Buffer.concat([Buffer.from('FRAME\n'), luminance, Buffer.alloc((side * side) / 2, 128)])
  const header = Buffer.from(`YUV4MPEG2 W${side} H${side} F10:1 Ip A1:1 C420jpeg\n`)
  writeFileSync(fileOf(base.info().workerIndex), Buffer.concat([header, frame, frame]))
}

/** The app in a browser with a camera. */
export const test = base.extend<object, object>({
  launchOptions: [
    async ({ launchOptions }, use, { workerIndex }) =>
      use({
        ...launchOptions,
        args: [
          '--use-fake-ui-for-media-stream',
          '--use-fake-device-for-media-stream',
          `--use-file-for-fake-video-capture=${fileOf(workerIndex)}`,
        ],
      }),
    { scope: 'worker' },
  ],
})
