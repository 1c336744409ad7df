import { PickerGrid, yearChoices } from './PickerGrid'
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
  const initial = Math.min(Math.max(value, min), max)
  return (
    <PickerSheet title="Select Year" onCancel={() => close(null)} onSave={() => close(initial)}>
      <div className={styles.years}>
        <PickerGrid columns={4} choices={yearChoices(min, max)} picked={initial} onPick={close} />
      </div>
    </PickerSheet>
  )
}
