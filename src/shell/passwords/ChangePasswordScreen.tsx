import { useRef, useState } from 'react'
import { changePassword } from '../../session/PasswordBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { carryOut, showCustomError } from '../../widgets/dialogs/ViewBloc'
import { AppForm } from '../../widgets/fields/AppForm'
import { bind } from '../../widgets/fields/bind'
import { leadToEmpty } from '../../widgets/fields/leadToEmpty'
import layout from '../../widgets/layout.module.css'
import { PasswordBean } from './PasswordBean'
import { PasswordField } from './PasswordField'
import styles from './PasswordScreen.module.css'
import { showForgetPassword } from './showForgetPassword'
import { showRefusalOfPassword } from './showRefusalOfPassword'

export function ChangePasswordScreen() {
  const [bean] = useState(() => new PasswordBean())
  const page = useRef<HTMLElement>(null)

  const confirm = async () => {
    const { current, next, confirmed } = bean
    if (!current || !next || !confirmed) {
      leadToEmpty(page.current)
      return showCustomError('Cannot Submit', 'Please fill in all the fields')
    }
    if (next !== confirmed) {
      return showCustomError('Cannot Submit', 'New Password and Confirm New Password must be the same')
    }
    await finishScreen(
      () => carryOut(() => changePassword(current, next), showRefusalOfPassword),
      'Your password is changed successfully.',
    )
  }

  return (
    <AppScreen screenCode="ChangePassword" light title="Change Password">
      <main ref={page} className={layout.page}>
        <AppForm className={`${layout.card} ${layout.fields}`}>
          <PasswordField label="Current Password" autoComplete="current-password" {...bind(bean, 'current')} />
          <PasswordField label="New Password" autoComplete="new-password" {...bind(bean, 'next')} />
          <PasswordField label="Confirm New Password" autoComplete="new-password" {...bind(bean, 'confirmed')} />
          <AppTextButton className={styles.link} onPress={showForgetPassword}>
            Forgot Password?
          </AppTextButton>
        </AppForm>
        <AppRedButton className={styles.button} scaleFactor={0.4} onPress={confirm}>
          Confirm
        </AppRedButton>
      </main>
    </AppScreen>
  )
}
