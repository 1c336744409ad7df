import { useEffect, useRef } from 'react'
import { QELButton } from '../qel/ui/QELButton'
import { PickerSheet, showPickerSheet } from './PickerSheet'
import styles from './selectYear.module.css'

interface YearSelection {
  /** The marked year. */
  readonly value: number
  readonly min: number
  readonly max: number
}

/** Lets the user pick a year with one tap; answers null when left without one. */
export function selectYear(selection: YearSelection): Promise<number | null> {
  return showPickerSheet<number>('Select Year', (close) => <YearPicker {...selection} close={close} />)
}

function YearPicker({ value, min, max, close }: YearSelection & { close: (year: number | null) => void }) {
  const marked = useRef<HTMLButtonElement>(null)
  const initial = Math.min(Math.max(value, min), max)
  useEffect(() => {
    marked.current?.scrollIntoView({ block: 'center' })
    marked.current?.focus({ preventScroll: true })
  }, [])
  return (
    <PickerSheet title="Select Year" onCancel={() => close(null)} onSave={() => close(initial)}>
      <div className={styles.years}>
        {Array.from({ length: max - min + 1 }, (_, index) => min + index).map((year) => (
          <QELButton
            key={year}
            ref={year === initial ? marked : null}
            className={styles.year}
            aria-pressed={year === initial}
            onPress={() => close(year)}
          >
            {year}
          </QELButton>
        ))}
      </div>
    </PickerSheet>
  )
}
