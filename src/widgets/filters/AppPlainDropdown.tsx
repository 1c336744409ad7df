import { observer } from 'mobx-react-lite'
import { AppDropdown } from '../fields/AppDropdown'
import { type ChoiceProps, useChoice } from '../fields/useChoice'
import styles from './AppPlainDropdown.module.css'

export interface PlainDropdownProps<T> extends ChoiceProps<T> {
  /** Names the list for a screen reader. */
  readonly label: string
  readonly placeholder?: string
}

interface AppPlainDropdownProps<T> extends PlainDropdownProps<T> {
  readonly look: 'filter' | 'header' | 'price' | 'card'
}

function PlainDropdown<T>(props: AppPlainDropdownProps<T>) {
  return (
    <AppDropdown
      aria-label={props.label}
      className={`${styles.plain} ${styles[props.look]}`}
      onChange={props.onChange}
      placeholder={props.placeholder}
      {...useChoice(props)}
    />
  )
}

/** A dropdown that stands outside of a form, in the look of its place. */
export const AppPlainDropdown = observer(PlainDropdown) as typeof PlainDropdown
