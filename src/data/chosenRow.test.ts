import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { emitAppEvent } from '@/framework'
import type { Path } from '@/services/api'
import { $https } from '@/services/https'
import { runOnTestPage } from '@/testing/page'
import { checkWalks, type RandomPick } from '@/testing/random'
import type { Id } from '@/values/id'
import { useChosenRow } from './chosenRow'
import { useRows } from './record'

/** Random steps of a user and of the page that manages the list. */
async function walk(pick: RandomPick, steps: RandomPick[]) {
  let records = [1, 2, 3, 4].map((id) => ({ id, name: `name ${id}` }))
  let isRefused = false
  const refusesEmptyLists = pick([true, false])
  const canLoad = () => !isRefused && (records.length > 0 || !refusesEmptyLists)
  $https.get = (async () =>
    canLoad() ? { code: 200, msg: '', data: records } : { code: 400, msg: '', data: null }) as never

  const id = ref<Id>('')
  const { result } = runOnTestPage(() => {
    const list = useRows<{ id: number; name: string }>(() => 'rules' as Path<'GET'>, {
      events: ['feeRuleChanged'],
    })
    return { list, row: useChosenRow(list, id, (one) => `delete/${one}` as Path<'DELETE'>) }
  })
  const { list, row } = result
  const settled = () => new Promise((resolve) => setTimeout(resolve))
  await settled()

  for (pick of steps) {
    const step = pick([
      'choose',
      'choose',
      'rename',
      'delete',
      'delete',
      'deleted elsewhere',
      'refused change',
    ])
    isRefused = pick(['loads', 'loads', 'is refused']) === 'is refused'
    if (step === 'choose' && list.data?.length) id.value = pick(list.data).id
    await nextTick()
    const before = id.value
    const changed = step === 'choose' ? undefined : pick(records)
    if (step === 'rename')
      records = records.map((one) => (one === changed ? { ...one, name: `${one.name}!` } : one))
    if (step.startsWith('delete')) records = records.filter((one) => one !== changed)
    if (step === 'delete' && changed) emitAppEvent('recordDeleted', `delete/${changed.id}` as Path<'DELETE'>)
    emitAppEvent(step === 'refused change' ? 'mutationFailed' : 'feeRuleChanged')
    await settled()

    const exists = records.some((one) => one.id === before)
    if (exists || before === '') expect(id.value, 'the choice stays').toBe(before)
    else if (canLoad() || (step === 'delete' && changed?.id === before))
      expect(id.value, 'a deleted choice goes').toBe('')
    const shown = row.value?.name.replace(/!+$/, '')
    expect(shown, 'the name is that of the choice').toBe(id.value === '' ? undefined : `name ${id.value}`)
  }
}

test('a form keeps its choice from a list until the chosen record is deleted', async () => {
  await checkWalks(100, walk)
})
