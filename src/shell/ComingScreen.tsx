import { QELScreen } from '../qel/ui/QELScreen'
import { BackToolbar } from '../widgets/bars/BackToolbar'
import { overlay } from '../widgets/dialogs/ViewBloc'
import layout from '../widgets/layout.module.css'
import { AppComing } from '../widgets/notices/AppComing'
import styles from './ComingScreen.module.css'

const TEXT = 'This page is on its way.'

/** Stands for a screen whose feature is not there yet. */
export function ComingScreen({ title }: { title: string }) {
  return (
    <QELScreen screenCode="Coming" overlayStyle={overlay}>
      <BackToolbar light title={title} />
      <main className={layout.page}>
        <AppComing text={TEXT} />
      </main>
    </QELScreen>
  )
}

/** The same on a tab, which needs no way back. */
export function ComingPanel({ title }: { title: string }) {
  return (
    <main className={layout.page}>
      <h2 className={styles.title}>{title}</h2>
      <AppComing text={TEXT} />
    </main>
  )
}
