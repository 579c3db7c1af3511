import { randomInt } from 'node:crypto'

const noise = (from: number, to: number) => randomInt(from, to + 1)

/** The digits, each slightly rotated and shifted, with two lines across. */
export function captchaPicture(text: string) {
  const inks = ['#2A78EC', '#3C4A63', '#1F9D7A', '#7A5AF0']
  const digits = [...text].map((digit, index) => {
    const x = 18 + index * 26 + noise(-3, 3)
    const y = 30 + noise(-4, 4)
    return `<text x="${x}" y="${y}" fill="${inks[index]}" transform="rotate(${noise(-24, 24)} ${x} ${y - 8})">${digit}</text>`
  })
  const lines = [0, 1].map(
    () =>
      `<path d="M0 ${noise(6, 34)}Q${noise(20, 100)} ${noise(0, 40)} 120 ${noise(6, 34)}" stroke="#9DB4D6" fill="none"/>`,
  )
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 40" width="120" height="40"><rect width="120" height="40" fill="#EEF3FB"/><g font-family="Arial,sans-serif" font-size="26" font-weight="700" text-anchor="middle">${digits.join('')}</g>${lines.join('')}</svg>`
  return `data:image/svg+xml,${encodeURIComponent(svg)}`
}
