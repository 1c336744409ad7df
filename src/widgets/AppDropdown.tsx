import { ChevronDown } from 'lucide-react'
import { memo, type Ref, type SelectHTMLAttributes, useEffect } from 'react'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import styles from './AppDropdown.module.css'
import frames from './inputFrame.module.css'

interface AppDropdownProps<T> extends Omit<SelectHTMLAttributes<HTMLSelectElement>, 'value' | 'onChange'> {
  /** Null as long as they are not known. */
  readonly entries: readonly AppDropdownSelectionBean<T>[] | null
  readonly value: AppDropdownSelectionBean<T> | null
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  /** Chooses the first entry where the value is none of them. */
  readonly useFirstAsInitialValue?: boolean
  /** An entry's text in the open list, where it says more than the closed one. */
  readonly rowOf?: (entry: AppDropdownSelectionBean<T>) => string
  readonly placeholder?: string
  /** Takes the place of the frame that a form's fields have. */
  readonly className?: string
  readonly ref?: Ref<HTMLSelectElement>
}

/** The list that all dropdowns open. It is the phone's own. */
export function AppDropdown<T>(props: AppDropdownProps<T>) {
  const { entries, value, onChange, useFirstAsInitialValue, rowOf = titleOf, placeholder, className, ...select } = props
  const chosen = chosenEntry(entries, value)
  const first = entries?.[0]

  useEffect(() => {
    if (useFirstAsInitialValue && !chosen && first) onChange(first)
  })

  return (
    <div className={`${styles.dropdown} ${className ?? frames.frame}`}>
      <span className={styles.shown} data-empty={!chosen} aria-hidden>
        {chosen ? titleOf(chosen) : placeholder}
      </span>
      <ChevronDown className={styles.arrow} size={18} strokeWidth={1.75} aria-hidden />
      <select
        className={styles.select}
        {...select}
        value={chosen && entries ? entries.findIndex((entry) => entry.equals(chosen)) : ''}
        onChange={(event) => {
          const entry = entries?.[Number(event.currentTarget.value)]
          if (entry) onChange(entry)
        }}
      >
        <option value="" disabled hidden>
          {chosen ? titleOf(chosen) : placeholder}
        </option>
        <Options entries={entries} rowOf={rowOf as (entry: AppDropdownSelectionBean) => string} />
      </select>
    </div>
  )
}

/** What is chosen of a list. A value that no entry has counts only as long as the list is not known. */
export function chosenEntry<T>(
  entries: readonly AppDropdownSelectionBean<T>[] | null,
  value: AppDropdownSelectionBean<T> | null,
): AppDropdownSelectionBean<T> | null {
  return entries ? (entries.find((entry) => entry.equals(value)) ?? null) : value
}

function titleOf(entry: AppDropdownSelectionBean): string {
  return entry.title
}

interface OptionsProps {
  readonly entries: readonly AppDropdownSelectionBean[] | null
  readonly rowOf: (entry: AppDropdownSelectionBean) => string
}

/** Thousands of them stand still while the choice changes. */
const Options = memo(function Options({ entries, rowOf }: OptionsProps) {
  return entries?.map((entry, index) => (
    <option key={index} value={index}>
      {rowOf(entry)}
    </option>
  ))
})
