import { stack, systemBack, topPage, type Page } from '../stack'
import { isStaleInput } from './tapGuard'

/** Swipe back: the page follows a finger from the left edge and closes if it was dragged far enough. */
export function useSwipeBack(page: Page) {
  const isDisabled = !!page.options.tab || page.options.swipeBack === false
  let start: { x: number; y: number } | undefined
  let distance = 0
  let isReturning = false
  /** The furthest point that the finger has reached in its present direction. */
  let turningPoint = 0

  function settle({ currentTarget }: Event) {
    start = undefined
    const element = currentTarget as HTMLElement
    element.classList.add('page-settling')
    element.style.transform = ''
  }

  return {
    touchstartPassive(event: TouchEvent) {
      const { clientX: x, clientY: y } = event.touches[0]!
      // A second finger has cancelled the swipe (see gestureEnd.ts), and doesn't begin another one.
      if (event.touches.length > 1 || x >= 20 || isDisabled || isStaleInput(event.timeStamp)) return
      start = { x, y }
      distance = turningPoint = 0
      isReturning = false
      ;(event.currentTarget as HTMLElement).classList.remove('page-settling')
    },
    touchmove(event: TouchEvent) {
      if (!start) return
      const { clientX, clientY } = event.touches[0]!
      distance = Math.max(0, clientX - start.x)
      // A finger shakes, and rolls when it is lifted: it has turned only after 30 px the other way.
      const advance = isReturning ? turningPoint - distance : distance - turningPoint
      if (advance < -30) isReturning = !isReturning
      if (advance > 0 || advance < -30) turningPoint = distance
      const verticalDistance = Math.abs(clientY - start.y)
      // Otherwise the browser may take a quick swipe for a scroll with momentum, which the next tap would only stop.
      if (distance > verticalDistance && event.cancelable) event.preventDefault()
      if (verticalDistance > distance + 10) settle(event)
      else (event.currentTarget as HTMLElement).style.transform = `translateX(${distance}px)`
    },
    touchendPassive(event: TouchEvent) {
      if (!start) return
      start = undefined
      // The page may have closed during the swipe.
      if (distance > 100 && !isReturning && topPage.value === page) systemBack()
      if (stack.pagesAbove.includes(page)) settle(event)
    },
    /** The system has taken over the gesture. */
    touchcancelPassive: settle,
  }
}
