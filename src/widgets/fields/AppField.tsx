import type { ReactNode } from 'react'
import layout from '../layout.module.css'
import styles from './AppField.module.css'
import { AppRequiredMark } from './AppRequiredMark'

/** What all labelled fields of a form have in common. */
export interface FieldProps {
  readonly label: string
  /** Leaves the label to screen readers, as for the second of two fields in a row. */
  readonly hideLabel?: boolean
  /** An empty field is wrong, and has the mark beside its label. */
  readonly mandatory?: boolean
  /** Whether it has that mark, where `mandatory` does not say so. It is red when the field is wrong, and a tap tells why. */
  readonly showIcon?: boolean
  /** The field's own rule. */
  readonly tooltipMessage?: string
  /** Takes the rule's place as long as the field is empty but must not be. */
  readonly missingMessage?: string
  readonly isEnabled?: boolean
}

interface AppFieldProps
  extends Pick<FieldProps, 'label' | 'hideLabel' | 'mandatory' | 'showIcon' | 'tooltipMessage' | 'missingMessage'> {
  /** The input's id; the label has it with `-label`, what the field asks for with `-message`. */
  readonly id: string
  readonly wrong?: boolean
  /** The field is empty but must not be. */
  readonly isMissing?: boolean
  readonly children: ReactNode
}

/** A field's label with its mark, above the input. */
export function AppField({ id, label, hideLabel, wrong = false, children, ...asked }: AppFieldProps) {
  const { mandatory, showIcon = mandatory } = asked
  const { isMissing, missingMessage = 'This field is required.', tooltipMessage } = asked
  const message = isMissing ? missingMessage : tooltipMessage
  return (
    <div className={styles.field}>
      <div className={hideLabel ? layout.unseen : styles.head}>
        <label id={`${id}-label`} htmlFor={id} className={styles.label}>
          {label}
        </label>
        {showIcon && !hideLabel && <AppRequiredMark message={message || missingMessage} wrong={wrong} />}
      </div>
      {children}
      <span id={`${id}-message`} hidden>
        {message}
      </span>
    </div>
  )
}

/** Tells a screen reader what an input asks for, and whether it is wrong. */
export function described(id: string, wrong: boolean) {
  return { 'aria-describedby': `${id}-message`, 'aria-invalid': wrong || undefined }
}
