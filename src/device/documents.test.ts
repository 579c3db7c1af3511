import { expect, test, vi } from 'vitest'
import { messages } from '@/framework/messages'
import { openDocument } from './documents'

const open = vi.hoisted(() => vi.fn())
vi.mock('./platform', () => ({ isPhone: true }))
vi.mock('./files', () => ({
  makeCacheFolder: () => Promise.resolve(),
  downloadToPhone: (_: string, name: string) => Promise.resolve(`file:///${name}`),
}))
vi.mock('@capacitor/file-viewer', () => ({ FileViewer: { openDocumentFromLocalPath: open } }))

test('a phone opens a document in its viewer, or shows a message if it has none', async () => {
  await openDocument('https://rent.example/files/7.docx?v=1')
  expect(open).toHaveBeenCalledWith({ path: 'file:///documents/document.docx' })
  await openDocument('https://rent.example/files/7.apk')
  expect(open).toHaveBeenLastCalledWith({ path: 'file:///documents/document.pdf' })
  expect(messages.toasts).toEqual([])

  open.mockRejectedValue(new Error('no viewer'))
  await openDocument('https://rent.example/contract/7')
  expect(open).toHaveBeenLastCalledWith({ path: 'file:///documents/document.pdf' })
  expect(messages.toasts).toMatchObject([{ text: '打开失败' }])
  expect(messages.nonBlockingMask.value).toBeUndefined()
})
