import { afterFirstPaint, onShown } from '@/framework'

/** Background work for every time a tab is shown. The first time it lets the tab's own content go first. */
export function onEveryShow(work: () => unknown) {
  let isFirst = true
  afterFirstPaint(work)
  onShown(() => {
    if (!isFirst) work()
    isFirst = false
  })
}
