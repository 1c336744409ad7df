import { observer } from 'mobx-react-lite'
import { AppCustomInput } from './AppCustomInput'
import styles from './AppInputTextArea.module.css'
import { type Live, read } from './bind'

interface AppInputTextAreaProps {
  readonly label: string
  readonly value: Live<string | null>
  readonly onChange?: (text: string) => void
  readonly placeholder?: string
  readonly isEnabled?: boolean
  /** The most characters; a counter then tells how many there are. */
  readonly maxLength?: number
  readonly autoFocus?: boolean
}

/** A box for a remark. It grows up to four lines, longer text scrolls. */
export const AppInputTextArea = observer(function AppInputTextArea(props: AppInputTextAreaProps) {
  const text = read(props.value) ?? ''
  return (
    <div>
      <AppCustomInput
        aria-label={props.label}
        value={text}
        onChange={(changed) => props.onChange?.(changed)}
        lines={1}
        maxLines={4}
        placeholder={props.placeholder}
        disabled={props.isEnabled === false}
        maxLength={props.maxLength}
        autoFocus={props.autoFocus}
      />
      {props.maxLength && (
        <p className={styles.counter}>
          {text.length}/{props.maxLength}
        </p>
      )}
    </div>
  )
})
