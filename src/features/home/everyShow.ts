import { afterFirstPaint, onShown } from '@/framework'

/** Runs `work` whenever a tab is shown. The first time it waits, so that the tab's own content loads first. */
export function onEveryShow(work: () => unknown) {
  let isFirst = true
  afterFirstPaint(work)
  onShown(() => {
    if (!isFirst) work()
    isFirst = false
  })
}
