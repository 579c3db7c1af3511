import type { Feature } from '../feature'
import { login } from './handlers/login'
import { uploads } from './handlers/uploads'
import { user } from './handlers/user'
import { avatar, idcardBack, idcardFront } from './pictures/people'
import { records } from './records'
import { addGrants } from './seed/grants'
import { addPeople } from './seed/people'

export default {
  records,
  seeds: {
    10: addPeople,
    61: addGrants,
  },
  handlers: {
    base: [uploads],
    login: [login],
    user: [user],
  },
  pictures: {
    avatar,
    'idcard-front': idcardFront,
    'idcard-back': idcardBack,
  },
} satisfies Feature
