// The framework's functions, which `.vue` files use without an import.
export { emitAppEvent } from './events'
export type { EventName } from './events'
export { FORM_CLOSED_MESSAGE, handoff, useHandoff, type HandoffKey, type Handoffs } from './handoff'
export { ask, loading, toast } from './messages'
export {
  afterFirstPaint,
  onAppEvent,
  onPullDown,
  onShown,
  onSystemBack,
  useCloseOnBack,
  usePage,
  usePageTimeout,
  useResumableTimeout,
} from './page'
export { back, linkTo, openPage, relaunch, replacePage, scrollToTop, switchTab } from './stack'
export type { Query, QueryArguments, QueryFor, RouteName } from './stack'
export { storage } from './storage'
