import type { Feature } from '../feature'
import { programfan } from './handlers/schemes'
import { records } from './records'
import { addPropertySchemes, addSchemes } from './seed/schemes'

export default {
  records,
  seeds: {
    64: addSchemes,
    211: addPropertySchemes,
  },
  handlers: {
    programfan: [programfan],
  },
} satisfies Feature
