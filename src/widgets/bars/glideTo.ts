/**
 * Scrolls an element sideways. What it holds glides there from where it was: Chromium loses smooth scrolls that follow
 * each other quickly.
 */
export function glideTo(scroller: HTMLElement, left: number, gliding: Iterable<Element> = scroller.children): void {
  const before = scroller.scrollLeft
  scroller.scrollLeft = left
  const way = scroller.scrollLeft - before
  if (way === 0 || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  for (const element of gliding) {
    element.animate({ transform: [`translateX(${way}px)`, 'none'] }, { duration: 200, easing: 'ease' })
  }
}
