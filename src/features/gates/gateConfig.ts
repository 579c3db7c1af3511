import { isOn, textOf } from '@/values/answer'
import { firstMissing } from '@/values/input'

/** The settings in the form, with the type in which they are sent. The terminal has others, such as its passwords. */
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
  /** Day and time of the restart, which the terminal stores together in `rebootTime`. */
  rebootDay: 'text',
  rebootClock: 'text',
  closingDelay: 'number',
  recogRelay: 'text',
  detectRange: 'number',
  bannerEnable: 'number',
  bannerString: 'text',
} as const

type Setting = keyof typeof settings
export const settingKeys = Object.keys(settings) as Setting[]

/** The form data: all values are text, flags are "0" or "1". */
export type GateConfig = Record<Setting, string>

export function readConfig(answer: Record<string, unknown>) {
  const values: Record<string, unknown> = { ...answer, ...splitRebootTime(textOf(answer.rebootTime)) }
  const entries = settingKeys.map((key) => {
    const value = values[key]
    return [key, settings[key] === 'flag' ? String(Number(isOn(value))) : textOf(value)]
  })
  return Object.fromEntries(entries) as GateConfig
}

const writers = {
  text: (text: string) => text,
  flag: isOn,
  /** An empty field becomes NaN, which JSON turns into null. */
  number: (text: string) => parseInt(text, 10),
}

/** Day and time of the restart are sent together, so both must be set. */
export const checkConfig = ({ rebootEnable, rebootDay, rebootClock }: GateConfig) =>
  rebootEnable === '1' && (rebootDay || rebootClock)
    ? firstMissing([rebootDay, '请选择定时重启时间'], [rebootClock, '请选择重启时刻'])
    : undefined

/** The changed settings in the terminal's format. */
export function configBody({ rebootDay, rebootClock, ...changes }: Partial<GateConfig>, form: GateConfig) {
  const entries = Object.entries(changes).map(([key, text]) => [key, writers[settings[key as Setting]](text)])
  if ((rebootDay || rebootClock) && form.rebootDay && form.rebootClock)
    entries.push(['rebootTime', form.rebootDay + form.rebootClock.replace(':', '')])
  return Object.fromEntries(entries)
}

export const rebootDays = ['每天', '周一', '周二', '周三', '周四', '周五', '周六', '周日'].map(
  (label, day) => ({
    label,
    value: `0${day}`,
  }),
)

/** `rebootTime` is two digits each for day, hour and minute. */
function splitRebootTime(rebootTime: string) {
  const digits = rebootTime.padStart(6, '0')
  return { rebootDay: digits.slice(0, 2), rebootClock: `${digits.slice(2, 4)}:${digits.slice(4, 6)}` }
}
