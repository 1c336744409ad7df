import { observer } from 'mobx-react-lite'
import { useId, useRef, useState } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import styles from './AppMultiSelectionFormField.module.css'
import { AppTick } from './AppTick'
import { type Live, read } from './bind'
import frames from './inputFrame.module.css'
import { type List, useList } from './useList'

interface AppMultiSelectionFormFieldProps<T> extends FieldProps {
  readonly list: List<AppDropdownSelectionBean<T>>
  readonly value: Live<readonly AppDropdownSelectionBean<T>[] | null>
  /** Takes all that is ticked, in the order of ticking. */
  readonly onChange: (ticked: AppDropdownSelectionBean<T>[]) => void
  /** The number of columns. */
  readonly column?: number
}

function MultiSelection<T>(props: AppMultiSelectionFormFieldProps<T>) {
  const { mandatory, column = 2, onChange } = props
  const id = useId()
  const group = useRef<HTMLFieldSetElement>(null)
  const ticked = read(props.value) ?? []
  const offered = useList(props.list)
  // What is stored but on the list no longer can still be taken back.
  const [stored] = useState(ticked)
  const others = stored.filter((entry) => !offered?.some((each) => each.equals(entry)))
  const isMissing = mandatory && ticked.length === 0
  const { wrong, judge } = useFormField(!isMissing, group)

  const tick = (entry: AppDropdownSelectionBean<T>, checked: boolean) => {
    onChange(checked ? [...ticked, entry] : ticked.filter((each) => !each.equals(entry)))
    judge()
  }

  return (
    <AppField {...props} id={id} wrong={wrong} isMissing={isMissing}>
      <fieldset
        ref={group}
        id={id}
        className={`${frames.choices} ${styles.grid}`}
        style={{ '--columns': column } as React.CSSProperties}
        aria-labelledby={`${id}-label`}
        disabled={props.isEnabled === false}
        {...described(id, wrong)}
      >
        {(offered ? [...offered, ...others] : []).map((entry) => (
          // biome-ignore lint/a11y/noLabelWithoutControl: AppTick is the control
          <label key={entry.value} className={styles.option}>
            <AppTick
              size={20}
              checked={ticked.some((each) => each.equals(entry))}
              aria-label={entry.title}
              onChange={(checked) => tick(entry, checked)}
            >
              {entry.title}
            </AppTick>
          </label>
        ))}
      </fieldset>
    </AppField>
  )
}

/** The field of a form in which several entries of a short list are ticked. */
export const AppMultiSelectionFormField = observer(MultiSelection) as typeof MultiSelection
