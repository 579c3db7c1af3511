import { isOn, textOf } from '@/values/answer'

/** How each setting that the app shows is sent. The terminal has more of them, its passwords among them. */
const settings = {
  name: 'text',
  location: 'text',
  throughType: 'text',
  openHeatMap: 'flag',
  temperatureMode: 'number',
  outSideDetectMode: 'number',
  detectMasks: 'flag',
  allowStranger: 'number',
  faceMode: 'number',
  certificateMode: 'number',
  cardMode: 'number',
  detectAlive: 'text',
  retryInterval: 'number',
  warningTemperature: 'text',
  threshold: 'number',
  manCardMatchThreshold: 'number',
  recogSpaceTime: 'number',
  rebootEnable: 'flag',
  rebootTime: 'text',
  closingDelay: 'number',
  recogRelay: 'text',
  detectRange: 'number',
  bannerEnable: 'number',
  bannerString: 'text',
} as const

type Setting = keyof typeof settings
export const settingKeys = Object.keys(settings) as Setting[]

/** A terminal's settings as the form holds them: all text, a flag as "0" or "1". */
export type GateConfig = Record<Setting, string>

export function readConfig(answer: Record<string, unknown>) {
  const entries = settingKeys.map((key) => {
    const value = answer[key]
    return [key, settings[key] === 'flag' ? String(Number(isOn(value))) : textOf(value)]
  })
  return Object.fromEntries(entries) as GateConfig
}

const writers = {
  text: (text: string) => text,
  flag: isOn,
  /** An emptied field gives `NaN`, which JSON writes as null. */
  number: (text: string) => parseInt(text, 10),
}

/** The changed settings as the terminal takes them. */
export function configBody(changes: Partial<GateConfig>) {
  return Object.fromEntries(
    Object.entries(changes).map(([key, text]) => [key, writers[settings[key as Setting]](text)]),
  )
}

export const rebootDays = ['每天', '周一', '周二', '周三', '周四', '周五', '周六', '周日'].map(
  (label, day) => ({
    label,
    value: `0${day}`,
  }),
)

/** `rebootTime` is two digits each for day, hour and minute. */
export function splitRebootTime(rebootTime: string) {
  const digits = rebootTime.padStart(6, '0')
  return { day: digits.slice(0, 2), time: `${digits.slice(2, 4)}:${digits.slice(4, 6)}` }
}

export const joinRebootTime = ({ day, time }: { day: string; time: string }) => day + time.replace(':', '')
