import { computed, type Ref } from 'vue'

/** Whether a popup has been open yet. Until then it need not be built, and its page opens sooner. */
export const useLazyRender = (show: Ref<boolean>) => computed<boolean>((before) => before || show.value)
