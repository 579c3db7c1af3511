import { onAppEvent, usePage } from '@/framework'
import { stack } from '@/framework/stack'

/** Runs when a change was refused or got no response, since the data shown here may be outdated. Not in a hidden tab. */
export function onMutationFailed(reload: () => unknown) {
  const page = usePage()
  const isOpen = () => stack.activeTab.value === page || stack.pagesAbove.includes(page)
  onAppEvent(['mutationFailed'], () => isOpen() && reload())
}
