import { regions } from '../properties/regions'

export const certificateTypes = [
  { name: '身份证', value: '00' },
  { name: '护照', value: '01' },
  { name: '港澳居民来往内地通行证', value: '04' },
  { name: '台湾居民来往大陆通行证', value: '05' },
]

export const documents = {
  F28: '身份证正面',
  F29: '身份证反面',
  F13: '银行卡正面',
  F14: '银行卡反面',
  F07: '营业执照',
  F09: '合作协议',
}

export const banks = '示例 澄湖 柳岸 云栖 青禾 望江 东篱 松溪 枫桥 兰亭'
  .split(' ')
  .flatMap((name) => ['银行', '农村商业银行', '村镇银行'].map((kind) => name + kind))
  .map((bank_name, index) => ({ bank_name, bank_code: `0${101 + index}0000` }))

/** Every bank has a branch in every district. */
export const branchesOf = ({ bank_name, bank_code }: (typeof banks)[number]) =>
  regions
    .flatMap((province) => province.children)
    .flatMap((city) =>
      city.children.map(({ id, name }) => ({
        branch_name: `${bank_name}${city.name}${name}支行`,
        branch_code: `${bank_code.slice(1, 4)}${id}000`,
      })),
    )
