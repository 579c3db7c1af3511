import { refuse, type Fields } from '../call'
import { isMobile } from '../checks'
import { isPlace, regionName } from '../properties/regions'
import { banks, branchesOf, certificateTypes, documents } from './catalogue'

const certificateFields = (prefix: string) =>
  ['type', 'no', 'validity_type', 'begin_date', 'end_date'].map((field) => `${prefix}_${field}`)

const holderFields = [
  ...['customer_type', 'remark', 'name', 'mobile_no', ...certificateFields('cert')],
  ...['reg_name', 'short_name', 'reg_prov_id', 'reg_area_id', 'reg_district_id', 'reg_detail'],
  ...['license_code', 'license_validity_type', 'license_begin_date', 'license_end_date'],
  ...['legal_name', ...certificateFields('legal_cert'), 'contact_name', 'contact_mobile'],
]
const cardFields = [
  ...['card_type', 'card_name', 'card_no', 'prov_id', 'area_id', 'bank_code', 'branch_code', 'branch_name'],
  ...['mp', ...certificateFields('cert')],
]

const readTexts = (fields: string[], from: Fields = {}) =>
  Object.fromEntries(fields.map((field) => [field, String(from[field] ?? '')]))

/** The fields of a request that are stored. */
export const applicationOf = (data: Fields) => ({
  holder: readTexts(holderFields, data),
  card: readTexts(cardFields, data.card),
  photos: readTexts(Object.keys(documents), data.file_list),
})

function checkValidity(record: Fields, prefix: string, what: string) {
  const [begin, end] = [record[`${prefix}_begin_date`], record[`${prefix}_end_date`]]
  const isEndRight = record[`${prefix}_validity_type`] === '1' ? !end : /^\d{8}$/.test(end) && end >= begin
  if (!/^\d{8}$/.test(begin) || !isEndRight) refuse(`${what}有效期不正确`)
}

function checkCertificate(record: Fields, prefix: string, whose: string) {
  if (!certificateTypes.some(({ value }) => value === record[`${prefix}_type`]))
    refuse(`${whose}证件类型不正确`)
  if (!record[`${prefix}_no`]) refuse(`请填写${whose}证件号码`)
  checkValidity(record, prefix, `${whose}证件`)
}

export function checkApplication({ holder, card }: Record<'holder' | 'card', Fields>) {
  if (holder.customer_type === '1') {
    if (!holder.name) refuse('请填写用户姓名')
    checkCertificate(holder, 'cert', '用户')
  } else {
    if (!holder.reg_name || !holder.license_code) refuse('请填写企业名称和营业执照编号')
    if (!isPlace(holder.reg_prov_id, holder.reg_area_id, holder.reg_district_id)) refuse('企业注册地址不正确')
    checkValidity(holder, 'license', '营业执照')
    checkCertificate(holder, 'legal_cert', '法人')
  }
  if (!/^\d{9,30}$/.test(card.card_no)) refuse('银行卡号不正确')
  if (!regionName(card.area_id)) refuse('开户行所在地不正确')
  if (!isMobile(card.mp)) refuse('银行卡绑定手机号不正确')
  checkCertificate(card, 'cert', '持卡人')

  const bank = banks.find(({ bank_code }) => bank_code === card.bank_code) ?? refuse('开户银行不存在')
  const branch = branchesOf(bank).find(({ branch_code }) => branch_code === card.branch_code)
  if ((card.branch_code || card.branch_name) && !branch) refuse('该支行不属于开户银行')
}
