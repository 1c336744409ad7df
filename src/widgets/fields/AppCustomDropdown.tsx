import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { QELButton } from '../../qel/ui/QELButton'
import { showAppSelectionSearchDialog } from '../pickers/AppSelectionSearchDialog'
import styles from './AppCustomDropdown.module.css'
import { AppDropdown } from './AppDropdown'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import { AppPickInput } from './AppPickInput'
import { type ChoiceProps, useChoice } from './useChoice'

interface AppCustomDropdownProps<T> extends FieldProps, ChoiceProps<T> {
  /** Puts a search button beside the list. */
  readonly withSearch?: boolean
  /** Stands in the empty field where the label is too long for that. */
  readonly placeholder?: string
}

/** Nobody scrolls through more entries than this, and a page full of them is slow: they are only searched. */
const LONGEST_LIST = 100

function Dropdown<T>(props: AppCustomDropdownProps<T>) {
  const { label, mandatory, withSearch, placeholder = `Select ${label}` } = props
  const id = useId()
  const input = useRef<HTMLElement>(null)
  const { entries, chosen } = useChoice(props)
  const isMissing = mandatory && chosen === null
  const { wrong, judge } = useFormField(!isMissing, input)
  const disabled = props.isEnabled === false

  const choose = (entry: AppDropdownSelectionBean<T>) => {
    props.onChange(entry)
    judge()
  }
  const search = async () => {
    const found = await showAppSelectionSearchDialog(entries, `Search ${label}`)
    if (found) choose(found)
  }

  const shared = { id, placeholder, disabled, ...described(id, wrong) }
  return (
    <AppField {...props} id={id} wrong={wrong} isMissing={isMissing}>
      {entries && entries.length > LONGEST_LIST ? (
        <AppPickInput
          {...shared}
          ref={input as React.RefObject<HTMLButtonElement | null>}
          text={chosen?.title ?? ''}
          icon={Search}
          onPress={search}
        />
      ) : (
        <div className={styles.row}>
          <AppDropdown
            {...shared}
            ref={input as React.RefObject<HTMLSelectElement | null>}
            entries={entries}
            chosen={chosen}
            onChange={choose}
            aria-required={mandatory}
          />
          {withSearch && (
            <QELButton
              className={styles.search}
              aria-label={`Search ${label}`}
              aria-describedby={chosen ? `${id}-shown` : undefined} // the user comes back here from the search
              disabled={disabled}
              onPress={search}
            >
              <Search size={20} />
            </QELButton>
          )}
        </div>
      )}
    </AppField>
  )
}

/** The field of a form in which one entry of a pick-list is chosen. */
export const AppCustomDropdown = observer(Dropdown) as typeof Dropdown
