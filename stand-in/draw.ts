import { renderSVG } from 'uqr'

/** SVG markup. */
export type Drawing = string | Drawing[]

const join = (drawing: Drawing): string =>
  typeof drawing === 'string' ? drawing : drawing.map(join).join('')

export const svg = (width: number, height: number, ...shapes: Drawing[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${join(shapes)}</svg>`

export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" rx="${radius}"/>`

export const circle = (x: number, y: number, radius: number, fill: string) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`

export const shape = (path: string, fill: string) => `<path d="${path}" fill="${fill}"/>`

export const line = (path: string, stroke: string, width: number) =>
  `<path d="${path}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

export const group = (transform: string, ...shapes: Drawing[]) =>
  `<g transform="${transform}">${join(shapes)}</g>`

export const text = (
  x: number,
  y: number,
  size: number,
  fill: string,
  words: string,
  weight = 400,
  anchor = 'start',
) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${fill}" text-anchor="${anchor}" font-family="'PingFang SC','Noto Sans CJK SC','Microsoft YaHei',sans-serif">${words}</text>`

export const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index))

export const choose = <T>(list: readonly T[], variant: number) => list[variant % list.length] as T

export const qrCode = (name: string) => () => renderSVG(`https://www.example.com/${name}`, { border: 2 })

/** One picture for each name, called `kind-name`. */
export const namedPictures = (kind: string, names: string[], draw: (name: string) => string) =>
  Object.fromEntries(names.map((name) => [`${kind}-${name}`, () => draw(name)]))
