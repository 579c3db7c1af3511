import { qrCode } from '../draw'
import type { Feature } from '../feature'
import { collection } from './handlers/collection'
import { huifu } from './handlers/payees'
import { records } from './records'
import { addPayees } from './seed/payees'

export default {
  records,
  seeds: {
    60: addPayees,
  },
  handlers: {
    huifu: [huifu],
    property: [collection],
  },
  pictures: {
    'qr-wechat': qrCode('wechat'),
    'qr-alipay': qrCode('alipay'),
  },
} satisfies Feature
