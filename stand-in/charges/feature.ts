import type { Feature } from '../feature'
import { programfan } from './handlers/schemes'
import { records } from './records'
import { addSchemes } from './seed/schemes'

export default {
  records,
  seeds: {
    110: addSchemes,
  },
  handlers: {
    programfan: [programfan],
  },
} satisfies Feature
