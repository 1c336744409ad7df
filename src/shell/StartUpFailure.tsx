import type { DataResult } from '../qel/core/DataResult'
import { QELErrorCode } from '../qel/core/QELErrorCode'
import { AppRedButton } from '../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { AppNotice } from '../widgets/notices/AppNotice'
import { DAMAGED } from './damaged'
import styles from './StartUpFailure.module.css'

interface StartUpFailureProps {
  readonly failure: DataResult<unknown>
  readonly tryAgain: () => void
}

/** What the user sees when the app cannot start. */
export function StartUpFailure({ failure: { message, code }, tryAgain }: StartUpFailureProps) {
  const isDamaged = code === String(QELErrorCode.DATABASE_DAMAGED.value)
  return (
    <main className={styles.page}>
      {isDamaged ? (
        <AppNotice text={DAMAGED}>
          <AppRedButton onPress={() => beginAnew().then(tryAgain)}>Begin Anew</AppRedButton>
          <AppWhiteBackgroundRedTextButton onPress={tryAgain}>Try Again</AppWhiteBackgroundRedTextButton>
        </AppNotice>
      ) : (
        <AppNotice text={message ?? ''}>
          <AppRedButton onPress={tryAgain}>Try Again</AppRedButton>
        </AppNotice>
      )}
    </main>
  )
}

/** Loaded when it is needed: the first draw does not wait for the database. */
async function beginAnew(): Promise<void> {
  const { beginAnew } = await import('../sync/clearAllRecords')
  await beginAnew()
}
