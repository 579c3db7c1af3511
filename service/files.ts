import { randomUUID } from 'node:crypto'
import { refuse, type Upload } from './call'
import { contractDocument } from './documents'
import { drawPicture } from './pictures'

/** Where pictures are found; no login is needed to see them. */
export const FILES = '/api/files/'

const types: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/gif': 'gif',
}

const uploads = new Map<string, Upload>()

/** Keeps an uploaded picture and gives its address. */
export function storeFile(file: Upload | undefined) {
  const ending = file && types[file.type]
  if (!ending) refuse('请上传图片')
  const name = `${randomUUID()}.${ending}`
  uploads.set(name, file)
  return FILES + name
}

export function readFile(name: string): Upload | undefined {
  const [, contract] = /^contract-(\w+)\.pdf$/.exec(name) ?? []
  if (contract) return { type: 'application/pdf', bytes: Buffer.from(contractDocument(contract)) }
  const drawing = name.endsWith('.svg') && drawPicture(name.slice(0, -4))
  return drawing ? { type: 'image/svg+xml', bytes: Buffer.from(drawing) } : uploads.get(name)
}
