import { Calendar, Check, ChevronDown, X } from 'lucide-react'
import { untracked } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useId, useRef, useState } from 'react'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { type AppFilterBean, copyFilters } from '../../model/AppFilterBean'
import { DATE_TIME, dateToString, stringToDate } from '../../qel/core/QELDTUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELDialog, showQELDialog } from '../../qel/ui/QELDialog'
import { AppRedButton } from '../buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../buttons/AppWhiteBackgroundRedTextButton'
import { AppPickInput } from '../fields/AppPickInput'
import { selectDate } from '../pickers/selectDate'
import { AppDropdownV2 } from './AppDropdownV2'
import styles from './AppFilterDialog.module.css'

interface FilterOptions {
  /** What the list shows, such as "Contacts". */
  readonly title: string
  readonly filters: readonly AppFilterBean[]
  /** Receives the filters with the user's choices. Until then, and when the panel is left otherwise, nothing changes. */
  readonly onDone: (filters: AppFilterBean[]) => void
  readonly onReset: () => void
}

/** The panel in which the user narrows down a list. */
export function showAppFilterDialog({ title, filters, onDone, onReset }: FilterOptions): QELDialog {
  const copies = copyFilters(filters)
  return showQELDialog(
    (dialog) => {
      const closeAfter = (action: () => void) => () => {
        action()
        dialog.dismiss()
      }
      return (
        <section className={styles.panel}>
          <header className={styles.head}>
            <h2 className={styles.title}>{title} Filter</h2>
            <QELButton className={styles.close} aria-label="Close" onPress={() => dialog.dismiss()}>
              <X size={24} />
            </QELButton>
          </header>
          <div className={styles.filters}>
            {copies.map((filter) => (
              <Filter key={filter.code} filter={filter} />
            ))}
          </div>
          <footer className={styles.buttons}>
            <AppWhiteBackgroundRedTextButton onPress={closeAfter(onReset)}>Reset</AppWhiteBackgroundRedTextButton>
            <AppRedButton onPress={closeAfter(() => onDone(copies))}>Done</AppRedButton>
          </footer>
        </section>
      )
    },
    // A tap beside the panel would throw the choices away.
    {
      label: `${title} Filter`,
      alignment: 'fill',
      transition: 'RIGHT_LEFT',
      transitionDuration: 300,
      dismissible: false,
    },
  )
}

const Filter = observer(function Filter({ filter }: { filter: AppFilterBean }) {
  const id = useId()
  const { isExpanded, subFilters } = filter
  const box = useRef<HTMLDivElement>(null)
  const wasExpanded = useRef(isExpanded)
  useEffect(() => {
    if (isExpanded && !wasExpanded.current) box.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
    wasExpanded.current = isExpanded
  }, [isExpanded])
  const toggle = () => {
    filter.isExpanded = !isExpanded
  }
  return (
    <div ref={box} className={styles.filter}>
      <QELButton
        className={styles.row}
        scaleFactor={0.1}
        aria-expanded={isExpanded}
        aria-controls={id}
        onPress={toggle}
      >
        <span className={styles.name}>{filter.title}</span>
        <span key={filter.selectedTitle} className={styles.selected}>
          {subFilters.length === 0 && filter.selectedTitle}
        </span>
        <ChevronDown className={isExpanded ? styles.up : styles.down} size={18} />
      </QELButton>
      {isExpanded && (
        <div id={id} className={styles.content}>
          {subFilters.length === 0 ? (
            <Options filter={filter} />
          ) : (
            subFilters.map((member) =>
              member.isDate ? (
                <DateMember key={member.code} member={member} />
              ) : (
                <ListMember key={member.code} member={member} />
              ),
            )
          )}
        </div>
      )}
    </div>
  )
})

const Options = observer(function Options({ filter }: { filter: AppFilterBean }) {
  const name = useId()
  return (
    <fieldset aria-label={filter.title}>
      {filter.options.map((option, index) => (
        <label key={`${index} ${option.value}`} className={styles.option}>
          <input
            type="radio"
            name={name}
            aria-label={option.title ?? undefined}
            checked={option.value === filter.selectedValue}
            onChange={() => choose(filter, option)}
          />
          <span aria-hidden>{option.title}</span>
          <Check className={styles.check} size={20} />
        </label>
      ))}
    </fieldset>
  )
})

function choose(filter: AppFilterBean, option: { readonly title: string | null; readonly value: string | null }): void {
  filter.selectedTitle = option.title
  filter.selectedValue = option.value
}

const ListMember = observer(function ListMember({ member }: { member: AppFilterBean }) {
  const [firstKey] = useState(member.key)
  const { key, selectedTitle, selectedValue } = member
  return (
    <div className={styles.member}>
      <span className={styles.label}>{member.title}</span>
      <AppDropdownV2
        key={key}
        label={member.title}
        list={() => untracked(() => loadOptions(member, key === firstKey))}
        value={new AppDropdownSelectionBean({ label: selectedTitle, value: selectedValue })}
        placeholder={selectedTitle ?? ''}
        onChange={(option) => choose(member, option)}
      />
    </div>
  )
})

/**
 * A loader starts its filter anew, as the cities do for another state. When the panel opens, nothing
 * has changed yet, and the earlier choice stays if it is still offered.
 */
async function loadOptions(member: AppFilterBean, opening: boolean): Promise<readonly AppDropdownSelectionBean[]> {
  const { options, optionsLoader, parent } = member
  if (!optionsLoader) return options
  if (!opening) return optionsLoader(parent, member)
  const [fresh = member] = copyFilters([member])
  const loaded = await optionsLoader(parent, fresh)
  if (!loaded.some(({ value }) => value === member.selectedValue)) {
    choose(member, { title: fresh.selectedTitle, value: fresh.selectedValue })
  }
  return loaded
}

const DateMember = observer(function DateMember({ member }: { member: AppFilterBean }) {
  const id = useId()
  const date = stringToDate(member.selectedValue ?? '')
  const pick = async () => {
    const day = await selectDate({ title: member.title, value: date, disablePast: false })
    if (day) choose(member, { title: dateToString(day, SHOWN), value: dateToString(day, DATE_TIME) })
  }
  return (
    <div className={styles.member}>
      <span id={`${id}-label`} className={styles.label}>
        {member.title}
      </span>
      <div className={styles.date}>
        <AppPickInput
          id={id}
          text={dateToString(date, SHOWN) ?? ''}
          placeholder="Select date"
          icon={date ? undefined : Calendar}
          onPress={pick}
        />
        {date && (
          <QELButton
            className={styles.clear}
            aria-label="Clear"
            aria-describedby={`${id}-label`}
            onPress={() => choose(member, { title: '-', value: '-' })}
          >
            <X size={18} />
          </QELButton>
        )}
      </div>
    </div>
  )
})

const SHOWN = 'dd MMM yyyy'
