import { reactive } from 'vue'
import { back, usePage } from '@/framework'
import type { Path } from '@/services/api'
import { useRecord } from './record'
import { useSubmit, type Submission } from './submit'
import type { Id } from '@/values/id'

interface Options<T> {
  /** The record to edit; undefined to add one. */
  id: string | undefined
  /** The window title while editing. */
  title?: string
  detail: (id: Id) => Path<'GET'>
  /** Fills the form with the loaded record. */
  onLoaded: (record: T) => unknown
  check: () => string | undefined
  add: Submission<unknown>
  edit: Submission<unknown>
}

/** A form that adds a record, or edits the one whose id is in the query. `<EditorForm>` shows it. */
export function useEditor<T>({ id, title, detail, onLoaded, check, add, edit }: Options<T>) {
  if (id && title) usePage().title = title
  const record = id ? useRecord<T>(() => detail(id), { onLoaded }) : undefined

  const { busy, submit } = useSubmit()
  const save = () =>
    submit({
      check,
      delay: 1500,
      onFinished: () => back(),
      ...(id ? { success: '编辑成功', ...edit } : { success: '添加成功', ...add }),
    })

  return reactive({ record, busy, save })
}

export type Editor = ReturnType<typeof useEditor<unknown>>
