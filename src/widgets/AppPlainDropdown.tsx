import { observer } from 'mobx-react-lite'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { AppDropdown } from './AppDropdown'
import styles from './AppPlainDropdown.module.css'
import { type Live, read } from './bind'
import { type List, useList } from './useList'

export interface PlainDropdownProps<T> {
  /** Names the list for a screen reader. */
  readonly label: string
  readonly list: List<AppDropdownSelectionBean<T>>
  readonly value: Live<AppDropdownSelectionBean<T> | null>
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  readonly placeholder?: string
  /** Chooses the first entry where the value is none of them. */
  readonly useFirstAsInitialValue?: boolean
}

interface AppPlainDropdownProps<T> extends PlainDropdownProps<T> {
  readonly look: 'filter' | 'header' | 'price' | 'card'
}

function PlainDropdown<T>({ label, list, value, look, ...dropdown }: AppPlainDropdownProps<T>) {
  return (
    <AppDropdown
      aria-label={label}
      className={`${styles.plain} ${styles[look]}`}
      entries={useList(list)}
      value={read(value)}
      {...dropdown}
    />
  )
}

/** A dropdown that stands outside of a form, in the look of its place. */
export const AppPlainDropdown = observer(PlainDropdown) as typeof PlainDropdown
