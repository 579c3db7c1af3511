import { computed, type Ref } from 'vue'

/** Whether a popup has been open yet. Until then it isn't rendered, which makes its page open faster. */
export const useLazyRender = (show: Ref<boolean>) => computed<boolean>((before) => before || show.value)
