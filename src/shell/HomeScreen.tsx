import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { QELScreen } from '../qel/ui/QELScreen'
import { logout } from '../session/AuthenticationBloc'
import { getQuickProfile } from '../user/UserBloc'
import { overlay } from '../widgets/ViewBloc'
import styles from './HomeScreen.module.css'

export function HomeScreen() {
  const user = getQuickProfile()
  const signOut = async () => {
    await logout()
    QELNavigator.popAllAndPush('Login')
  }
  return (
    <QELScreen screenCode="Home" overlayStyle={overlay}>
      <main className={styles.page}>
        <h1 className={styles.greeting}>
          {greeting(new Date())}, <strong>{user?.profile?.name}</strong>
        </h1>
        <p className={styles.dealer}>{user?.dealerName}</p>
        <QELButton className={styles.signOut} onPress={signOut}>
          Logout
        </QELButton>
      </main>
    </QELScreen>
  )
}

function greeting(now: Date): string {
  if (now.getHours() < 12) return 'Good Morning'
  return now.getHours() < 18 ? 'Good Afternoon' : 'Good Evening'
}
