// Checks what the forms of a lease send, and converts it to the types of the records.
import { refuse, toArray, type Call, type Fields } from '../call'
import { required } from '../checks'
import { contractDefaults } from './contracts'
import type { Lessee, TemplateTerms } from './records'

/** The sent values of all fields in `defaults`. Codes and ids become numbers. */
export function readTerms<T extends TemplateTerms>(defaults: T, data: Fields) {
  const terms = Object.fromEntries(
    Object.entries(defaults).map(([field, defaultValue]) => {
      const value = data[field] ?? ''
      if (value === '') return [field, defaultValue]
      if (Array.isArray(defaultValue)) return [field, toArray(value)]
      const isCode = typeof defaultValue === 'number' || /^pay_method|_id$/.test(field)
      return [field, isCode ? Number(value) : String(value)]
    }),
  ) as T
  const { room_rent, room_deposit, increase_year, increase_rate, overdue_fine, other_fee } = terms
  const figures = [room_rent, room_deposit, increase_year, increase_rate, overdue_fine]
  if ([...figures, ...other_fee.map(({ fee_amount }) => fee_amount)].some((one) => !(Number(one) >= 0)))
    refuse('请输入正确的金额或比例')
  return terms
}

/** The details of a resident that both landlords and residents may enter. */
export function readPerson(data: Fields) {
  const username = required(data.username, '请输入姓名')
  if (!/^\d{11}$/.test(String(data.mobile))) refuse('请输入正确的手机号码')
  return {
    username,
    mobile: String(data.mobile),
    certificate_type: Number(data.certificate_type) || 1,
    certificate_number: String(data.certificate_number ?? ''),
  }
}

/** A missing picture becomes an empty text, so that the back of a document never takes the place of the front. */
export const readPictures = ({ certificate_picture }: Fields) =>
  Array.isArray(certificate_picture) ? certificate_picture.map((picture) => String(picture ?? '')) : []

/** A lease with its tenants. Known tenants keep their ids, and the first becomes the main tenant if none is. */
export function readLease({ data, world }: Call, currentLessees: Lessee[] = []) {
  const terms = readTerms(contractDefaults, data)
  const sent = toArray<Fields>(data.lessee_info).filter(({ username }) => username)
  if (!(terms.start_date && terms.start_date <= terms.end_date)) refuse('请选择正确的租期')
  if (terms.contract_type === 2 && !terms.company_name.trim()) refuse('请输入企业名称')
  if (terms.contract_type !== 2 && !sent.length) refuse('请输入住户姓名')

  const lessee_info = sent.map((row): Lessee => {
    const known = currentLessees.find(({ id }) => id === Number(row.id))
    return {
      ...readPerson(row),
      id: known?.id ?? ++world.lastId,
      certificate_picture: readPictures(row),
      is_owner: known?.is_owner ?? '2',
    }
  })
  if (lessee_info[0] && !lessee_info.some(({ is_owner }) => is_owner === '1')) lessee_info[0].is_owner = '1'
  return { ...terms, lessee_info }
}
