import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { hideKeyboard } from './hasKeys'
import { QELButton } from './QELButton'
import styles from './QELSearchText.module.css'
import type { QELSearchTextController } from './QELSearchTextController'

interface QELSearchTextProps {
  readonly controller: QELSearchTextController
  /** Names the field as well. */
  readonly placeholder: string
  /** For a dialog that opens only to search: its field is ready to type in. */
  readonly autoFocus?: boolean
}

/** A search field without a frame: the bar around it brings that. */
export const QELSearchText = observer(function QELSearchText({
  controller,
  placeholder,
  autoFocus,
}: QELSearchTextProps) {
  const input = useRef<HTMLInputElement>(null)
  useEffect(() => () => controller.cancel(), [controller])
  useLayoutEffect(() => {
    // The browser would scroll the screen to where the dialog is still coming from.
    if (autoFocus) input.current?.focus({ preventScroll: true })
  }, [autoFocus])

  const clear = () => {
    controller.setKeyword()
    input.current?.focus()
  }

  return (
    <div className={styles.field}>
      <input
        ref={input}
        type="search"
        className={styles.input}
        aria-label={placeholder}
        placeholder={placeholder}
        autoCapitalize="sentences"
        autoComplete="off"
        autoCorrect="off"
        spellCheck={false}
        enterKeyHint="done"
        value={controller.text}
        onChange={(event) => controller.type(event.target.value)}
        onKeyDown={(event) => event.key === 'Enter' && hideKeyboard(event.currentTarget)}
      />
      {controller.text && (
        <QELButton className={styles.clear} aria-label="Clear" onPress={clear}>
          <X size={18} />
        </QELButton>
      )}
    </div>
  )
})
