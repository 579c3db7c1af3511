import type { endpoints } from '../../src/app/endpoints'
import type { Handlers } from '../call'
import { closing, moving } from './account'
import { base } from './base'
import { bill } from './bill'
import { billPayment } from './billPayment'
import { fwNetwork } from './branch'
import { business } from './business'
import { contract } from './contract'
import { doorLock, entrancemj, hardware, watermeterhe } from './devices'
import { feedback } from './feedback'
import { finance } from './finance'
import { login } from './login'
import { huifu, servicebill } from './payments'
import { prepaidElectric, prepaidWater } from './prepaid'
import { property } from './property'
import { devceQrcode, userEquipnt } from './qrcode'
import { repairhe, repairRequests } from './repair'
import { residentMeters } from './residentMeters'
import { room } from './room'
import { programfan } from './schemes'
import { shop } from './shop'
import { tenancy } from './tenancy'
import { tenantlink } from './tenant'
import { user } from './user'
import { residentVisitorCodes, visitorCodes } from './visitorCodes'

export const handlers: { [G in keyof typeof endpoints]?: Handlers<G> } = {
  base,
  bill: { ...bill, ...finance },
  business,
  contract,
  devceQrcode,
  doorLock,
  entrancemj: { ...entrancemj, ...visitorCodes },
  feedback,
  fwNetwork,
  hardware: { ...hardware, ...prepaidElectric },
  huifu,
  login: { ...login, ...closing },
  programfan,
  property,
  repairhe,
  room,
  servicebill,
  shop,
  tenantlink: { ...tenantlink, ...tenancy, ...billPayment, ...repairRequests, ...residentVisitorCodes },
  user: { ...user, ...moving },
  userEquipnt: { ...userEquipnt, ...residentMeters },
  watermeterhe: { ...watermeterhe, ...prepaidWater },
}
