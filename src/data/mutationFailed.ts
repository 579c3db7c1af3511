import { onAppEvent, usePage } from '@/framework'
import { stack } from '@/framework/stack'

/**
 * Runs when a change was refused or got no response, on this page or one above it: the data shown here may be outdated.
 */
export function onMutationFailed(reload: () => unknown) {
  const page = usePage()
  const isOpen = () => stack.activeTab.value === page || stack.pagesAbove.includes(page)
  onAppEvent(['mutationFailed'], () => isOpen() && reload())
}
