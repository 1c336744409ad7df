import { Circle, CircleCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { useGoingBack } from '../../qel/ui/useGoingBack'
import { isSurveyUser } from '../../session/AuthenticationBloc'
import { isGoodPassword, PASSWORD_RULES, resetPassword } from '../../session/PasswordBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { toastFault } from '../../widgets/dialogs/toast'
import { carryOut } from '../../widgets/dialogs/ViewBloc'
import { AppForm } from '../../widgets/fields/AppForm'
import { bind } from '../../widgets/fields/bind'
import { leadToEmpty } from '../../widgets/fields/leadToEmpty'
import layout from '../../widgets/layout.module.css'
import { openAfterLogin } from '../signIn/openAfterLogin'
import { signOut } from '../signOut'
import { PasswordBean } from './PasswordBean'
import { PasswordField } from './PasswordField'
import styles from './PasswordScreen.module.css'
import { showRefusalOfPassword } from './showRefusalOfPassword'

export function ResetPasswordScreen() {
  const [bean] = useState(() => new PasswordBean())
  const page = useRef<HTMLElement>(null)
  // The app can be used with the first password, the survey cannot.
  useGoingBack(() => (isSurveyUser() ? signOut() : openAfterLogin()))

  const save = async () => {
    const { next, confirmed } = bean
    if (!next || !confirmed) {
      leadToEmpty(page.current)
      return toastFault('Please fill in all the fields')
    }
    if (!isGoodPassword(next) || !isGoodPassword(confirmed)) {
      return toastFault('Password must contain at least 8 characters, 1 number and 1 uppercase letter')
    }
    if (next !== confirmed) return toastFault('Password does not match the confirm password.')
    const isDone = await carryOut(() => resetPassword(next), showRefusalOfPassword)
    if (isDone) showBlueAlertDialog('Your password is changed successfully.', openAfterLogin)
  }

  return (
    <AppScreen screenCode="ResetPassword" title="Reset Password">
      <main ref={page} className={layout.page}>
        <h2 className={styles.title}>Your Privacy is important to us.</h2>
        <p className={styles.text}>Please enter your new password.</p>
        <AppForm className={`${layout.card} ${layout.fields}`}>
          <PasswordField label="New Password" autoComplete="new-password" {...bind(bean, 'next')} />
          <Rules bean={bean} />
          <PasswordField label="Confirm New Password" autoComplete="new-password" {...bind(bean, 'confirmed')} />
        </AppForm>
        <AppRedButton className={styles.button} scaleFactor={0.4} onPress={save}>
          Save
        </AppRedButton>
      </main>
    </AppScreen>
  )
}

/** Ticks off what the new password has. */
const Rules = observer(function Rules({ bean }: { bean: PasswordBean }) {
  return (
    <ul className={styles.rules}>
      {PASSWORD_RULES.map(({ title, pattern }) => {
        const isKept = pattern.test(bean.next)
        const Icon = isKept ? CircleCheck : Circle
        return (
          <li key={title} className={isKept ? styles.kept : ''}>
            <Icon size={16} role="img" aria-label={isKept ? 'Done' : 'Missing'} />
            {title}
          </li>
        )
      })}
    </ul>
  )
})
