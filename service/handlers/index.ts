import type { endpoints } from '../../src/app/endpoints'
import type { Handlers } from '../call'
import { closing, moving } from './account'
import { base } from './base'
import { bill } from './bill'
import { business } from './business'
import { contract } from './contract'
import { doorLock, entrancemj, hardware, watermeterhe } from './devices'
import { feedback } from './feedback'
import { login } from './login'
import { huifu, servicebill } from './payments'
import { property } from './property'
import { devceQrcode, userEquipnt } from './qrcode'
import { room } from './room'
import { shop } from './shop'
import { tenantlink } from './tenant'
import { user } from './user'

export const handlers: { [G in keyof typeof endpoints]?: Handlers<G> } = {
  base,
  bill,
  business,
  contract,
  devceQrcode,
  doorLock,
  entrancemj,
  feedback,
  hardware,
  huifu,
  login: { ...login, ...closing },
  property,
  room,
  servicebill,
  shop,
  tenantlink,
  user: { ...user, ...moving },
  userEquipnt,
  watermeterhe,
}
