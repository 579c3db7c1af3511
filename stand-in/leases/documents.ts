import type { Upload } from '../call'

/** The font for Chinese text needs UTF-16 in hexadecimal digits. */
const encode = (text: string) =>
  `<${[...text].map((character) => character.charCodeAt(0).toString(16).padStart(4, '0')).join('')}>`

const clauses = [
  '出租方与承租方经协商一致，就房屋租赁事宜签订本合同。',
  '租金、押金、租期与费用标准以合同详情所载为准。',
  '本合同由双方以电子方式签署，自签署之日起生效。',
]

/** A PDF of one page. It contains no fonts, since PDF viewers have these. */
function contractDocument(number: string) {
  const content = [
    `BT 70 760 Td 28 TL /F 20 Tf ${encode('房屋租赁合同（样本）')} Tj T*`,
    `/F 12 Tf ${encode('合同编号：')} Tj /G 12 Tf (${number}) Tj /F 12 Tf`,
    ...clauses.map((clause) => `T* ${encode(clause)} Tj`),
    'ET',
  ].join('\n')
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R/G 8 0 R>>>>>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>/FontDescriptor 7 0 R>>',
    '<</Type/FontDescriptor/FontName/STSong-Light/Flags 6/FontBBox[-25 -254 1000 880]/ItalicAngle 0/Ascent 880/Descent -120/CapHeight 880/StemV 93>>',
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ]
  let file = '%PDF-1.4\n'
  const offsets = objects.map((object, index) => {
    const offset = String(file.length).padStart(10, '0')
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${offset} 00000 n \n`
  })
  const size = objects.length + 1
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}`
  return `${file}${table}trailer\n<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`
}

export function contractFile(name: string): Upload | undefined {
  const [, number] = /^contract-(\w+)\.pdf$/.exec(name) ?? []
  return number ? { type: 'application/pdf', bytes: Buffer.from(contractDocument(number)) } : undefined
}
