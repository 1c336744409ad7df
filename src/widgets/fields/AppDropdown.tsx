import { ChevronDown } from 'lucide-react'
import { type ComponentProps, memo } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { keepAmounts } from '../keepAmounts'
import styles from './AppDropdown.module.css'
import frames from './inputFrame.module.css'

interface AppDropdownProps<T> extends Omit<ComponentProps<'select'>, 'value' | 'onChange'> {
  /** Null as long as they are not known. */
  readonly entries: readonly AppDropdownSelectionBean<T>[] | null
  readonly chosen: AppDropdownSelectionBean<T> | null
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  /** An entry's text in the open list, where it says more than the closed one. */
  readonly rowOf?: (entry: AppDropdownSelectionBean<T>) => string
  readonly placeholder?: string
  /** Takes the place of the frame that a form's fields have. */
  readonly className?: string
}

/** The list that all dropdowns open. It is the phone's own. */
export function AppDropdown<T>(props: AppDropdownProps<T>) {
  const { entries, chosen, onChange, rowOf = titleOf, placeholder, className, ...select } = props
  return (
    <div className={`${styles.dropdown} ${className ?? frames.frame}`}>
      <span id={select.id && `${select.id}-shown`} className={styles.shown} data-empty={!chosen} aria-hidden>
        {chosen ? keepAmounts(titleOf(chosen)) : placeholder}
      </span>
      <ChevronDown className={styles.arrow} size={18} />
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
