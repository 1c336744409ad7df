import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { AppCustomInput } from '../../widgets/fields/AppCustomInput'
import { AppField } from '../../widgets/fields/AppField'

interface PasswordFieldProps {
  readonly label: string
  readonly value: () => string
  readonly onChange: (text: string) => void
  /** Tells the phone's password manager which one is meant. */
  readonly autoComplete: 'current-password' | 'new-password'
}

export const PasswordField = observer(function PasswordField({ label, value, ...input }: PasswordFieldProps) {
  const id = useId()
  return (
    <AppField id={id} label={label}>
      <AppCustomInput id={id} type="password" autoCapitalize="none" value={value()} {...input} />
    </AppField>
  )
})
