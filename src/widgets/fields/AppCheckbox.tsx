import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import { QELButton } from '../../qel/ui/QELButton'
import styles from './AppCheckbox.module.css'
import { useFormField } from './AppFormCheck'
import { AppTick } from './AppTick'
import { type Live, read } from './bind'

interface AppCheckboxProps {
  readonly label: string
  readonly value: Live<boolean | null>
  readonly onChange: (checked: boolean) => void
  /** A tap on the text leaves the tick alone: it opens what is agreed to. */
  readonly onLabelPress: () => unknown
  readonly isEnabled?: boolean
  /** The form is wrong without it. */
  readonly mandatory?: boolean
}

/** A consent: the box agrees, its text leads to what is agreed to. */
export const AppCheckbox = observer(function AppCheckbox(props: AppCheckboxProps) {
  const id = useId()
  const input = useRef<HTMLInputElement>(null)
  const checked = read(props.value) ?? false
  const { wrong } = useFormField(!props.mandatory || checked, input)
  return (
    <div className={styles.row}>
      <AppTick
        size={30}
        ref={input}
        aria-labelledby={id}
        aria-required={props.mandatory}
        aria-invalid={wrong || undefined}
        checked={checked}
        onChange={props.onChange}
        disabled={props.isEnabled === false}
      />
      <QELButton
        id={id}
        className={styles.label}
        scaleFactor={0.1}
        aria-describedby={`${id}-description`}
        onPress={props.onLabelPress}
      >
        {props.label}
      </QELButton>
      {/* By ear the box and its text have the same name. */}
      <span id={`${id}-description`} hidden>
        Opens the text
      </span>
    </div>
  )
})
