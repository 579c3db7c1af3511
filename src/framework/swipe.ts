import { systemBack } from './stack'

/** Closes a page with a swipe from the left edge of the screen; the page follows the finger. */
export function useSwipeBack(isOff: () => boolean) {
  let start: { x: number; y: number } | undefined
  let distance = 0

  const move = (page: HTMLElement, x: number) => (page.style.transform = x ? `translateX(${x}px)` : '')

  return {
    touchstartPassive({ touches: [touch] }: TouchEvent) {
      distance = 0
      start = touch!.clientX < 20 && !isOff() ? { x: touch!.clientX, y: touch!.clientY } : undefined
    },
    touchmovePassive({ touches: [touch], currentTarget }: TouchEvent) {
      if (!start) return
      distance = Math.max(0, touch!.clientX - start.x)
      if (Math.abs(touch!.clientY - start.y) > distance + 10) start = undefined
      move(currentTarget as HTMLElement, start ? distance : 0)
    },
    touchendPassive({ currentTarget }: TouchEvent) {
      if (!start) return
      start = undefined
      move(currentTarget as HTMLElement, 0)
      if (distance > 100) systemBack()
    },
    /** The phone has taken the gesture for itself. */
    touchcancelPassive({ currentTarget }: TouchEvent) {
      start = undefined
      move(currentTarget as HTMLElement, 0)
    },
  }
}
