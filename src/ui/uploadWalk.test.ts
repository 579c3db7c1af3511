import { expect, test, vi } from 'vitest'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { seededPick } from '@/testing/random'
import { useSubmit } from './submit'
import { useUpload } from './upload'

let prepareImages: () => Promise<File[]>
vi.mock('@/device/images', () => ({
  pickImages: (_limit: number, onChosen: (pictures: Promise<File[]>) => void) => onChosen(prepareImages()),
}))

/** Random steps of a user who picks pictures and submits, with pictures and responses that take any time. */
async function walk(seed: number) {
  const pick = seededPick(seed)
  const steps = [`seed ${seed}`]
  const delay = () => new Promise((resolve) => setTimeout(resolve, pick([1, 20, 300, 2000])))
  $https.upload = (async (_path: string, { name }: File) => {
    await delay()
    return { code: 200, msg: '', data: { src: name } }
  }) as never

  const chosen: string[] = []
  const form: string[] = []
  const { result, close } = runOnTestPage(() => ({ ...useSubmit(), ...useUpload((src) => form.push(src)) }))
  async function send() {
    expect(form, `all chosen pictures are sent, in their order: ${steps}`).toEqual(chosen)
    await delay()
    return { code: pick([200, 400]), msg: '', data: null }
  }
  for (let count = 0; count < 20; count++) {
    const step = pick(['choose', 'choose', 'submit', 'wait'])
    steps.push(step)
    // The form takes no other picture while it prepares the last ones or is being sent.
    if (step === 'choose' && !result.isPreparing.value && !result.busy.value) {
      const names = Array.from({ length: pick([1, 2, 3]) }, (_, index) => `${count}.${index}`)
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
  expect([form, result.busy.value], steps.join()).toEqual([chosen, false])
  close()
}

test('whenever a form is sent, it has all pictures that were chosen before', async () => {
  vi.useFakeTimers()
  for (let seed = 1; seed <= 200; seed++) await walk(seed)
})
