import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppField, described, type FieldProps } from './AppField'
import { useFormField } from './AppFormCheck'
import styles from './AppTwoChoicesSelectionField.module.css'
import { type Live, read } from './bind'
import frames from './inputFrame.module.css'

interface AppTwoChoicesSelectionFieldProps extends Omit<FieldProps, 'isEnabled'> {
  readonly value: Live<AppDropdownSelectionBean | null>
  readonly onChange: (choice: AppDropdownSelectionBean) => void
  readonly first: AppDropdownSelectionBean
  readonly second: AppDropdownSelectionBean
}

/** A question with two answers, such as yes and no. */
export const AppTwoChoicesSelectionField = observer(function AppTwoChoicesSelectionField(
  props: AppTwoChoicesSelectionFieldProps,
) {
  const { first, second, mandatory = true, onChange } = props
  const id = useId()
  const group = useRef<HTMLDivElement>(null)
  const chosen = read(props.value)
  const isMissing = mandatory && chosen === null
  const { wrong } = useFormField(!isMissing, group)

  return (
    <AppField {...props} id={id} mandatory={mandatory} wrong={wrong} isMissing={isMissing}>
      <div
        ref={group}
        id={id}
        role="radiogroup"
        className={`${frames.choices} ${styles.choices}`}
        aria-labelledby={`${id}-label`}
        aria-required={mandatory}
        {...described(id, wrong)}
      >
        {[first, second].map((choice) => (
          <label key={choice.value} className={styles.choice}>
            <input
              type="radio"
              className={styles.radio}
              name={id}
              checked={choice.equals(chosen)}
              onChange={() => onChange(choice)}
            />
            {choice.title}
          </label>
        ))}
      </div>
    </AppField>
  )
})
