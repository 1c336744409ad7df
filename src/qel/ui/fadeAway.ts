import styles from './fadeAway.module.css'

/**
 * The `ref` of an element with a key: it fades over what comes in its place. By then it is a mere picture, as it was left,
 * which nobody can use or hear.
 */
export function fadeAway(element: HTMLElement | null) {
  if (!element) return
  return () => {
    const { parentElement: place, offsetParent: around, offsetTop: top, offsetLeft: left, scrollTop } = element
    if (!place || !around) return
    const right = around.clientWidth - left - element.offsetWidth
    const bottom = around.clientHeight - top - element.offsetHeight
    // React takes it away first, unless it only hides it or takes away all that is around it.
    queueMicrotask(() => {
      if (element.parentElement) return
      element.inert = true
      element.ariaHidden = 'true'
      element.className += ` ${styles.picture}`
      element.style.inset = `${top}px ${right}px ${bottom}px ${left}px`
      place.append(element)
      element.scrollTop = scrollTop
      element.animate({ opacity: 0 }, { duration: 250, fill: 'forwards' }).onfinish = () => element.remove()
    })
  }
}
