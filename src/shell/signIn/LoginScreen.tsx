import { IdCard, Lock } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import logo from '../../assets/brand/logo.svg'
import { appConfig } from '../../qel/core/QELGlobalConfig'
import { contains } from '../../qel/core/QELStringUtil'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import { fetchLogin } from '../../session/AuthenticationBloc'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { toast } from '../../widgets/dialogs/toast'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import { leadToEmpty } from '../../widgets/fields/leadToEmpty'
import { askOfDamageAgain } from '../listenForDamage'
import { openTerms } from '../openTerms'
import { showForgetPassword } from '../passwords/showForgetPassword'
import { LoginBean } from './LoginBean'
import { LoginField } from './LoginField'
import styles from './LoginScreen.module.css'
import { openAfterLogin } from './openAfterLogin'
import { keepAnswersOf } from './submitSurvey'

/** A full identity number; the cursor then moves on to the password. */
const IDENTITY_NUMBER_LENGTH = 12

export const LoginScreen = observer(function LoginScreen() {
  const [bean] = useState(() => new LoginBean())
  const form = useRef<HTMLFormElement>(null)
  const password = useRef<HTMLInputElement>(null)
  /** The cursor has moved on by itself, perhaps unseen: a blank that comes now was meant to end the number. */
  const hasMovedOn = useRef(false)
  const { releaseVersion, versionCode } = appConfig()

  const login = async () => {
    askOfDamageAgain()
    if (!bean.complete) {
      leadToEmpty(form.current)
      return toast('Kindly fill in all the fields')
    }
    const { success, message, data } = await whileLoading(() => fetchLogin(bean.password, bean.nric))
    if (success) {
      if (data?.user) keepAnswersOf(data.user)
      if (data?.user?.isPasswordReset === 0) {
        bean.password = '' // the page stays, below that one
        QELNavigator.push('ResetPassword')
      } else openAfterLogin()
      // An outdated app is told so by a dialog of its own.
    } else if (!contains(message, 'E0400')) toast(message || 'Failed')
  }

  return (
    <QELScreen screenCode="Login" overlayStyle={{ color: 'var(--button-red)' }}>
      <form ref={form} className={styles.page} onSubmit={(event) => event.preventDefault()}>
        <h1 className={styles.logo}>
          <img src={logo} alt="Kavro" />
        </h1>
        <LoginField
          label="NRIC No."
          placeholder="Enter your NRIC No"
          icon={IdCard}
          autoComplete="username"
          enterKeyHint="next"
          value={bean.identityNumber}
          onChange={(text) => {
            bean.identityNumber = text
            if (bean.nric.length < IDENTITY_NUMBER_LENGTH) return
            password.current?.focus()
            hasMovedOn.current = true
          }}
          onEnter={() => password.current?.focus()}
        />
        <LoginField
          ref={password}
          label="Password"
          placeholder="Enter your password"
          icon={Lock}
          type="password"
          autoComplete="current-password"
          enterKeyHint="go"
          value={bean.password}
          onChange={(text) => {
            const isStray = hasMovedOn.current && [`${bean.password} `, ` ${bean.password}`].includes(text)
            hasMovedOn.current = false
            if (!isStray) bean.password = text
          }}
          onPointerDown={() => {
            hasMovedOn.current = false
          }}
          onEnter={() => bean.password && login()}
        />
        <p className={styles.terms}>
          By logging in, you agree to our{' '}
          <QELButton className={styles.link} onPress={openTerms}>
            Terms &amp; Privacy Policy
          </QELButton>
        </p>
        <AppRedButton className={styles.login} scaleFactor={0.4} onPress={login}>
          Login
        </AppRedButton>
        <QELButton className={`${styles.link} ${styles.forgot}`} onPress={showForgetPassword}>
          Forgot Password? Click here &gt;
        </QELButton>
        <p className={styles.version}>{`Version v${releaseVersion}-r${versionCode}`}</p>
      </form>
    </QELScreen>
  )
})
