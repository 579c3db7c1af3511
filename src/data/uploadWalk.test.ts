import { expect, test, vi } from 'vitest'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import { useSubmit } from './submit'
import { useUpload } from './upload'

let prepareImages: () => Promise<File[]>
vi.mock('@/device/images', () => ({
  pickImages: (_limit: number, onChosen: (pictures: Promise<File[]>) => void) => onChosen(prepareImages()),
}))

/** Random steps of a user who picks pictures and submits, with pictures and responses that take any time. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  const delay = () => new Promise((resolve) => setTimeout(resolve, pick([1, 20, 300, 2000])))
  $https.upload = (async (_path: string, { name }: File) => {
    await delay()
    return { code: 200, msg: '', data: { src: name } }
  }) as never

  let lastPicture = 0
  const chosen: string[] = []
  const form: string[] = []
  const submissions: { sent: string[]; expected: string[] }[] = []
  const { result } = runOnTestPage(() => ({ ...useSubmit(), ...useUpload((src) => form.push(src)) }))
  async function send() {
    submissions.push({ sent: [...form], expected: [...chosen] })
    await delay()
    return { code: pick([200, 400]), msg: '', data: null }
  }
  for (pick of steps) {
    const step = pick(['choose', 'choose', 'submit', 'wait'])
    // The form takes no other picture while it prepares the last ones or is being sent.
    if (step === 'choose' && !result.isPreparing.value && !result.busy.value) {
      const names = Array.from({ length: pick([1, 2, 3]) }, () => `picture ${++lastPicture}`)
      chosen.push(...names)
      prepareImages = async () => {
        await delay()
        return names.map((name) => new File([], name))
      }
      result.upload(names.length)
    }
    if (step === 'submit') result.submit({ send })
    await vi.advanceTimersByTimeAsync(pick([0, 1, 50, 1000]))
  }
  await vi.advanceTimersByTimeAsync(30_000)
  for (const { sent, expected } of submissions)
    expect(sent, 'all chosen pictures are sent, in their order').toEqual(expected)
  expect([form, result.busy.value]).toEqual([chosen, false])
}

test('whenever a form is sent, it has all pictures that were chosen before', async () => {
  vi.useFakeTimers()
  await checkWalks(300, walk)
})
