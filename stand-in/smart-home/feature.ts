import type { Feature } from '../feature'
import { devices } from './handlers/devices'
import { gateways } from './handlers/gateways'
import { scenes } from './handlers/scenes'
import { timers } from './handlers/timers'
import { records } from './records'
import { addSmartHome } from './seed/home'

export default {
  records,
  seeds: { 255: addSmartHome },
  handlers: { znsmartHome: [gateways, devices, scenes, timers] },
} satisfies Feature
