import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { InFront } from '../../qel/ui/InFront'
import { useTapShield } from '../../qel/ui/TapShield'
import { leadTo } from '../../qel/ui/useKeptFocus'
import styles from './AppSwipePages.module.css'
import { glideTo } from './glideTo'

interface AppSwipePagesProps {
  readonly selected: number
  /** Hears of the page that the user has swiped to. */
  readonly onSelect: (index: number) => void
  /** The titles of the tabs that lead to the pages. */
  readonly titles?: readonly string[]
  readonly children: readonly ReactNode[]
}

/** Pages side by side, as under an `AppTabBar`. Each is made when it first comes into view, and then stays as it is left. */
export function AppSwipePages({ selected, onSelect, titles, children }: AppSwipePagesProps) {
  const scroller = useRef<HTMLDivElement>(null)
  const nearest = useRef<number | null>(null)
  const hadFocus = useRef(false)
  const [inView, setInView] = useState({ first: selected, last: selected })
  useTapShield(selected)

  useLayoutEffect(() => {
    const element = scroller.current
    const page = element?.children[selected] as HTMLElement | undefined
    if (hadFocus.current && page) leadTo(page.querySelector('h1') ?? page)
    hadFocus.current = false
    if (!element || !page || nearest.current === selected) return
    if (nearest.current === null) element.scrollLeft = page.offsetLeft
    // The pages themselves stand still: the browser holds on to where they are.
    else glideTo(element, page.offsetLeft, element.querySelectorAll(':scope > * > *'))
    nearest.current = selected
  }, [selected])

  const onScroll = () => {
    const element = scroller.current
    if (!element) return
    const place = element.scrollLeft / element.clientWidth
    const first = Math.floor(place + 0.01)
    const last = Math.ceil(place - 0.01)
    setInView((before) => (before.first === first && before.last === last ? before : { first, last }))
    if (Math.round(place) === nearest.current) return
    nearest.current = Math.round(place)
    // The browser would go back to the page with the focus, which goes along instead.
    const focused = document.activeElement
    if (focused instanceof HTMLElement && element.contains(focused)) {
      focused.blur()
      hadFocus.current = true
    }
    onSelect(nearest.current)
  }

  return (
    <div ref={scroller} className={styles.pages} onScroll={onScroll}>
      {children.map((page, index) => {
        const isInView = index === selected || (index >= inView.first && index <= inView.last)
        return (
          <div
            key={index}
            className={`${styles.page} ${isInView ? '' : styles.away}`}
            inert={index !== selected}
            {...(titles && { role: 'tabpanel', 'aria-label': titles[index] })}
          >
            <InFront when={index === selected}>
              <OnceInView isInView={isInView}>{page}</OnceInView>
            </InFront>
          </div>
        )
      })}
    </div>
  )
}

function OnceInView({ isInView, children }: { isInView: boolean; children: ReactNode }) {
  const [made, setMade] = useState(isInView)
  if (isInView && !made) setMade(true)
  return made && children
}
