import { type KeyboardEvent, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { getYearFromIndex } from '../../masterdata/getYearFromIndex'
import { dateToString } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { glideTo } from '../../widgets/bars/glideTo'
import layout from '../../widgets/layout.module.css'
import styles from './AppCalendarSelectionBar.module.css'
import { getThisMonth, isSameMonth, type MonthSearchBean } from './MonthSearchBean'

const YEARS_BEFORE = 3
const MONTHS = 84
/** So many on each side of the selected month are there for who swipes from one to the next by ear. */
const HEARD = 3
/** From one circle to the next. */
const STEP = 64
/** What is left of the present month when the bar shows it, so that it stands in the middle of a phone. */
const BEFORE = 176

interface AppCalendarSelectionBarProps {
  readonly selected: MonthSearchBean
  readonly onSelect: (month: MonthSearchBean) => void
}

/**
 * The months from three years ago to in three years, of which one is selected. What is today, the clock tells: a bar that
 * shows this month goes on to the next with it.
 */
export function AppCalendarSelectionBar({ selected, onSelect }: AppCalendarSelectionBarProps) {
  const bar = useRef<HTMLDivElement>(null)
  const thisMonth = getThisMonth()
  const [firstYear] = useState(thisMonth.year - YEARS_BEFORE)
  const months = Array.from({ length: MONTHS }, (_, index) => ({
    month: (index % 12) + 1,
    year: getYearFromIndex(index, firstYear),
  }))
  const at = months.findIndex((month) => isSameMonth(month, selected))
  const isThisMonth = isSameMonth(selected, thisMonth)

  /** How far the bar is scrolled to show the present month. */
  const findToday = () => {
    const { month, year } = getThisMonth()
    return ((year - firstYear) * 12 + month - 1) * STEP - BEFORE
  }
  const showToday = useEffectEvent(() => {
    if (isThisMonth && bar.current) bar.current.scrollLeft = findToday()
  })
  useLayoutEffect(() => showToday(), [thisMonth.month])

  const goToday = () => {
    onSelect(getThisMonth())
    if (bar.current) glideTo(bar.current, findToday())
  }

  // With a stop at each month, a keyboard would take 84 steps to what the chosen one holds.
  const onKeyDown = ({ key }: KeyboardEvent) => {
    const next = at + (steps[key] ?? 0)
    const month = months[next]
    if (!(key in steps) || !month) return
    onSelect(month)
    ;(bar.current?.children[next] as HTMLElement | undefined)?.focus()
  }

  return (
    <section className={styles.bar} aria-label="Months">
      <QELButton className={styles.today} onPress={goToday}>
        Go Today
      </QELButton>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keys are those of its buttons */}
      <div ref={bar} className={styles.months} onKeyDown={onKeyDown}>
        {months.map((month, index) => (
          <QELButton
            key={`${month.month} ${month.year}`}
            className={styles.month}
            scaleFactor={0.4}
            aria-label={write(month, 'MMMM yyyy')}
            aria-pressed={index === at}
            aria-hidden={Math.abs(index - at) > HEARD || undefined}
            tabIndex={index === at ? 0 : -1}
            aria-current={isSameMonth(month, thisMonth) ? 'date' : undefined}
            onPress={() => onSelect(month)}
          >
            {write(month, 'MMM').toUpperCase()}
          </QELButton>
        ))}
      </div>
      <h2 key={write(selected, 'MMM yyyy')} className={`${styles.selected} ${layout.appearing}`} data-now={isThisMonth}>
        {isThisMonth && <strong>This Month, </strong>}
        <span>{write(selected, 'MMM yyyy').toUpperCase()}</span>
      </h2>
    </section>
  )
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 }

function write({ month, year }: MonthSearchBean, pattern: string): string {
  return dateToString(new Date(year, month - 1), pattern) ?? ''
}
