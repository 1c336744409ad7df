import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { plainNric } from '../model/plainNric'
import { hideKeyboard } from '../qel/ui/hasKeys'
import { showAppConfirmCancelDialog } from '../widgets/dialogs/AppConfirmCancelDialog'
import { AppCustomInput } from '../widgets/fields/AppCustomInput'
import styles from './showNricDialog.module.css'

interface NricQuestion {
  readonly title?: string
  readonly text: string
  readonly placeholder: string
  readonly button: string
  /** Answers whether the number was right; the dialog then closes. */
  readonly onConfirm: (nric: string) => boolean | Promise<boolean>
}

const LENGTH = 12

/** Asks for an identity number. */
export function showNricDialog({ title, text, placeholder, button, onConfirm }: NricQuestion): void {
  const bean = observable({ nric: '' })
  const Input = observer(() => (
    <AppCustomInput
      autoFocus
      className={styles.input}
      aria-label={placeholder}
      placeholder={placeholder}
      inputMode="numeric"
      enterKeyHint="done"
      maxLength={LENGTH}
      filter={plainNric}
      value={bean.nric}
      onChange={(nric) => {
        bean.nric = nric
      }}
      onKeyDown={(event) => event.key === 'Enter' && hideKeyboard(event.currentTarget)}
    />
  ))
  showAppConfirmCancelDialog({
    title,
    label: placeholder,
    message: (
      <>
        {text}
        <Input />
      </>
    ),
    leftButton: 'Cancel',
    rightButton: button,
    closesOnTap: true,
    onRightTap: () => onConfirm(bean.nric),
  })
}
