import { stack, systemBack, topPage, type Page } from './stack'
import { isStaleInput } from './touch'

/** Closes a page with a swipe from the left edge of the screen; the page follows the finger, and goes on from there. */
export function useSwipeBack(page: Page) {
  const isOff = !!page.options.tab || page.options.swipeBack === false
  let start: { x: number; y: number } | undefined
  let distance = 0

  function settle({ currentTarget }: Event) {
    start = undefined
    const element = currentTarget as HTMLElement
    element.classList.add('page-settling')
    element.style.transform = ''
  }

  return {
    touchstartPassive(event: TouchEvent) {
      const { clientX: x, clientY: y } = event.touches[0]!
      // With a second finger it is no swipe any more.
      if (start) return settle(event)
      if (x >= 20 || isOff || isStaleInput(event.timeStamp)) return
      start = { x, y }
      distance = 0
      ;(event.currentTarget as HTMLElement).classList.remove('page-settling')
    },
    touchmovePassive(event: TouchEvent) {
      if (!start) return
      const { clientX, clientY } = event.touches[0]!
      distance = Math.max(0, clientX - start.x)
      if (Math.abs(clientY - start.y) > distance + 10) settle(event)
      else (event.currentTarget as HTMLElement).style.transform = `translateX(${distance}px)`
    },
    touchendPassive(event: TouchEvent) {
      if (!start) return
      start = undefined
      // It may have closed by itself meanwhile.
      if (distance > 100 && topPage.value === page) systemBack()
      if (stack.pagesAbove.includes(page)) settle(event)
    },
    /** The phone has taken the gesture for itself. */
    touchcancelPassive: settle,
  }
}
