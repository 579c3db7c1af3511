/** The time-of-use (TOU) price bands of a day. Their letters are part of field names, such as `price_j`. */
export const touBands = [
  { letter: 'j', name: '尖' },
  { letter: 'f', name: '峰' },
  { letter: 'p', name: '平' },
  { letter: 'g', name: '谷' },
] as const

export type TouBand = (typeof touBands)[number]['letter']
