import { qrCode } from '../draw'
import type { Feature } from '../feature'
import { business } from './handlers/articles'
import { fwNetwork } from './handlers/branch'
import { feedback } from './handlers/feedback'
import { base } from './handlers/site'
import { advert, article, logo } from './pictures/banners'
import { records } from './records'
import { addArticles } from './seed/articles'
import { addFeedback } from './seed/feedback'
import { webPage } from './webPage'

export default {
  records,
  seeds: {
    20: addArticles,
    100: addFeedback,
  },
  handlers: {
    base: [base],
    business: [business],
    feedback: [feedback],
    fwNetwork: [fwNetwork],
  },
  pictures: {
    advert,
    article,
    logo,
    'qr-official': qrCode('follow'),
  },
  file: webPage,
} satisfies Feature
