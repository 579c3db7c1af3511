import { onBeforeUnmount } from 'vue'
import { toast, usePage } from '@/framework'
import { topPage } from '@/framework/stack'

interface Load {
  /** False once a newer load has begun or the page has closed. Then the response no longer counts. */
  isLatest: () => boolean
  /**
   * Shows an error if the page has been in front since the load began. Otherwise the list or record itself shows it when
   * the user returns.
   */
  toastError: (message: string) => void
}

/**
 * For one list or record: returns the function to call when a load begins. Each load replaces the one before, which may
 * still be waiting for its response.
 */
export function useLoads() {
  const page = usePage()
  const isInFront = () => topPage.value === page
  let latest: Load | undefined
  onBeforeUnmount(() => (latest = undefined))

  return function beginLoad() {
    const wasInFront = isInFront()
    const load: Load = {
      isLatest: () => load === latest,
      toastError: (message) => wasInFront && isInFront() && toast(message),
    }
    latest = load
    return load
  }
}
