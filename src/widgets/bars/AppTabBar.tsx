import { type KeyboardEvent, useEffect, useRef } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppTabBar.module.css'
import { glideTo } from './glideTo'

interface AppTabBarProps {
  readonly titles: readonly string[]
  readonly selected: number
  readonly onSelect: (index: number) => void
  /** Tabs keep to their own width, from the left, in place of sharing the bar's. */
  readonly scrollable?: boolean
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }

export function AppTabBar({ titles, selected, onSelect, scrollable }: AppTabBarProps) {
  const bar = useRef<HTMLDivElement>(null)

  // Brings the selected tab to the middle, as far as the bar can scroll.
  useEffect(() => {
    const tab = bar.current?.children[selected] as HTMLElement | undefined
    if (bar.current && tab) glideTo(bar.current, tab.offsetLeft - (bar.current.clientWidth - tab.offsetWidth) / 2)
  }, [selected])

  const onKeyDown = ({ key }: KeyboardEvent) => {
    const next = selected + (steps[key] ?? 0)
    if (next === selected || !(next in titles)) return
    onSelect(next)
    const tab = bar.current?.children[next] as HTMLElement
    tab.focus({ preventScroll: true })
  }

  return (
    <div ref={bar} role="tablist" className={`${styles.bar} ${scrollable ? '' : styles.shared}`} onKeyDown={onKeyDown}>
      {titles.map((title, index) => (
        <QELButton
          key={title}
          role="tab"
          className={styles.tab}
          aria-selected={index === selected}
          tabIndex={index === selected ? 0 : -1}
          data-title={title}
          onPress={() => onSelect(index)}
        >
          {title}
        </QELButton>
      ))}
    </div>
  )
}
