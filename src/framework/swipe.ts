import { stack, systemBack, type Page } from './stack'

/** Closes a page with a swipe from the left edge of the screen; the page follows the finger, and goes on from there. */
export function useSwipeBack(page: Page) {
  const isOff = !!page.options.tab || page.options.swipeBack === false
  let start: { x: number; y: number } | undefined
  let distance = 0

  const move = (element: HTMLElement, x: number) => (element.style.transform = x ? `translateX(${x}px)` : '')

  function settle(element: HTMLElement) {
    element.classList.add('page-settling')
    move(element, 0)
  }

  return {
    touchstartPassive({ touches: [touch], currentTarget }: TouchEvent) {
      distance = 0
      start = touch!.clientX < 20 && !isOff ? { x: touch!.clientX, y: touch!.clientY } : undefined
      ;(currentTarget as HTMLElement).classList.remove('page-settling')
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
      if (distance > 100) systemBack()
      if (stack.pagesAbove.includes(page)) settle(currentTarget as HTMLElement)
    },
    /** The phone has taken the gesture for itself. */
    touchcancelPassive({ currentTarget }: TouchEvent) {
      start = undefined
      settle(currentTarget as HTMLElement)
    },
  }
}
