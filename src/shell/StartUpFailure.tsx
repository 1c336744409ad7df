import { AppRedButton } from '../widgets/buttons/AppRedButton'
import { AppNotice } from '../widgets/notices/AppNotice'
import styles from './StartUpFailure.module.css'

interface StartUpFailureProps {
  readonly message: string
  readonly tryAgain: () => void
}

/** What the user sees when the app cannot start. */
export function StartUpFailure({ message, tryAgain }: StartUpFailureProps) {
  return (
    <main className={styles.page}>
      <AppNotice text={message}>
        <AppRedButton onPress={tryAgain}>Try Again</AppRedButton>
      </AppNotice>
    </main>
  )
}
