import { renderSVG } from 'uqr'
import { advert, article, logo } from './banners'
import { goods, things } from './goods'
import { facilities, facility } from './icons'
import { avatar, idcardBack, idcardFront } from './people'
import { courtyard, house, tower } from './property'
import { bed, living } from './room'

const qrCode = (name: string) => () => renderSVG(`https://www.example.com/${name}`, { border: 2 })

const each = (kind: string, names: string[], draw: (name: string) => string) =>
  names.map((name) => [`${kind}-${name}`, () => draw(name)] as const)

const drawings = new Map<string, (number: number) => string>([
  ...Object.entries({ advert, article, avatar, logo }),
  ['property-courtyard', courtyard],
  ['property-house', house],
  ['property-tower', tower],
  ['room-bed', bed],
  ['room-living', living],
  ['idcard-front', idcardFront],
  ['idcard-back', idcardBack],
  ['qr-official', qrCode('follow')],
  ['qr-wechat', qrCode('wechat')],
  ['qr-alipay', qrCode('alipay')],
  ...each('goods', Object.keys(things), goods),
  ...each('facility', Object.keys(facilities), facility),
])

/** The picture of a name; a number at its end chooses among its variants. */
export function drawPicture(name: string) {
  const [, drawing = '', number] = /^(.*?)(?:-(\d+))?$/.exec(name) ?? []
  return drawings.get(drawing)?.(Number(number ?? 0))
}
