import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { QELButton } from '../qel/ui/QELButton'
import styles from './AppCustomDropdown.module.css'
import { AppDropdown, chosenEntry } from './AppDropdown'
import { AppField, type FieldProps, wrongness } from './AppField'
import { useFormField } from './AppFormCheck'
import { type Live, read } from './bind'
import { type List, useList } from './useList'

interface AppCustomDropdownProps<T> extends FieldProps {
  readonly list: List<AppDropdownSelectionBean<T>>
  readonly value: Live<AppDropdownSelectionBean<T> | null>
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  /** Chooses the first entry where the value is none of them. */
  readonly useFirstAsInitialValue?: boolean
  /** An entry's text in the open list, where it says more than the closed one. */
  readonly rowOf?: (entry: AppDropdownSelectionBean<T>) => string
  /** Puts a search button beside the list. */
  readonly searchListener?: () => Promise<AppDropdownSelectionBean<T> | null>
}

function Dropdown<T>(props: AppCustomDropdownProps<T>) {
  const { label, mandatory, onChange, searchListener } = props
  const id = useId()
  const select = useRef<HTMLSelectElement>(null)
  const entries = useList(props.list)
  const value = read(props.value)
  const { wrong, judge } = useFormField(!mandatory || chosenEntry(entries, value) !== null, select)
  const isEnabled = props.isEnabled !== false

  const choose = (entry: AppDropdownSelectionBean<T>) => {
    onChange(entry)
    judge()
  }
  const search = async () => {
    const found = await searchListener?.()
    if (found) choose(found)
  }

  return (
    <AppField {...props} id={id} wrong={wrong}>
      <div className={styles.row}>
        <AppDropdown
          ref={select}
          id={id}
          entries={entries}
          value={value}
          onChange={choose}
          useFirstAsInitialValue={props.useFirstAsInitialValue}
          rowOf={props.rowOf}
          placeholder={`Select ${label}`}
          disabled={!isEnabled}
          required={mandatory}
          {...wrongness(id, wrong)}
        />
        {searchListener && (
          <QELButton className={styles.search} aria-label={`Search ${label}`} disabled={!isEnabled} onPress={search}>
            <Search size={20} strokeWidth={1.75} aria-hidden />
          </QELButton>
        )}
      </div>
    </AppField>
  )
}

/** The field of a form in which one entry of a pick-list is chosen. */
export const AppCustomDropdown = observer(Dropdown) as typeof Dropdown
