import type { ReactNode } from 'react'
import layout from '../layout.module.css'
import styles from './AppField.module.css'
import { AppRequiredMark } from './AppRequiredMark'

/** What all labelled fields of a form have in common. */
export interface FieldProps {
  readonly label: string
  /** Leaves the label to screen readers, as for the second of two fields in a row. */
  readonly hideLabel?: boolean
  /** An empty field is wrong. */
  readonly mandatory?: boolean
  /** Shows the mark beside the label. It turns red when the field is wrong, and a tap on it tells why. */
  readonly showIcon?: boolean
  readonly tooltipMessage?: string
  readonly isEnabled?: boolean
}

interface AppFieldProps extends Pick<FieldProps, 'label' | 'hideLabel' | 'showIcon' | 'tooltipMessage'> {
  /** The input's id; the label has it with `-label`, the reason why the field is wrong with `-message`. */
  readonly id: string
  readonly wrong: boolean
  readonly children: ReactNode
}

/** A field's label with its mark, above the input. */
export function AppField({ id, label, hideLabel, showIcon, tooltipMessage, wrong, children }: AppFieldProps) {
  const message = tooltipMessage || 'This field is required.'
  return (
    <div className={styles.field}>
      <div className={hideLabel ? layout.unseen : styles.head}>
        <label id={`${id}-label`} htmlFor={id} className={styles.label}>
          {label}
        </label>
        {showIcon && !hideLabel && <AppRequiredMark message={message} wrong={wrong} />}
      </div>
      {children}
      {wrong && (
        <span id={`${id}-message`} hidden>
          {message}
        </span>
      )}
    </div>
  )
}

/** What tells a screen reader that an input is wrong, and why. */
export function wrongness(id: string, wrong: boolean) {
  return wrong ? { 'aria-invalid': true, 'aria-describedby': `${id}-message` } : {}
}
