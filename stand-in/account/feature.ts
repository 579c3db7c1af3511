import type { Feature } from '../feature'
import { enterprise } from './handlers/enterprise'
import { login } from './handlers/login'
import { staff } from './handlers/staff'
import { uploads } from './handlers/uploads'
import { user } from './handlers/user'
import { avatar, idcardBack, idcardFront } from './pictures/people'
import { records } from './records'
import { addEnterprise } from './seed/enterprise'
import { addGrants } from './seed/grants'
import { addPeople } from './seed/people'

export default {
  records,
  seeds: {
    10: addPeople,
    61: addGrants,
    270: addEnterprise,
  },
  handlers: {
    base: [uploads],
    jurisdictiongl: [staff],
    login: [login],
    user: [user, enterprise],
  },
  pictures: {
    avatar,
    'idcard-front': idcardFront,
    'idcard-back': idcardBack,
  },
} satisfies Feature
