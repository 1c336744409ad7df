import somethingWrong from '../assets/pictures/somethingWrong.svg'
import { QELButton } from '../qel/ui/QELButton'
import styles from './StartUpFailure.module.css'

interface StartUpFailureProps {
  readonly message: string
  readonly tryAgain: () => void
}

/** What the user sees when the app cannot start. */
export function StartUpFailure({ message, tryAgain }: StartUpFailureProps) {
  return (
    <main className={styles.page}>
      <img src={somethingWrong} alt="" width={180} />
      <p role="alert" className={styles.message}>
        {message}
      </p>
      <QELButton className={styles.button} onPress={tryAgain}>
        Try again
      </QELButton>
    </main>
  )
}
