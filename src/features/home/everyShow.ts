import { afterFirstPaint, onShown } from '@/framework'

/** Runs background work whenever a tab is shown. The first time it waits for the tab's own content. */
export function onEveryShow(work: () => unknown) {
  let isFirst = true
  afterFirstPaint(work)
  onShown(() => {
    if (!isFirst) work()
    isFirst = false
  })
}
