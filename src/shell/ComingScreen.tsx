import comingSoon from '../assets/pictures/comingSoon.svg'
import { QELScreen } from '../qel/ui/QELScreen'
import { BackToolbar } from '../widgets/BackToolbar'
import { overlay } from '../widgets/ViewBloc'
import styles from './ComingScreen.module.css'

/** Stands for a screen whose feature is not there yet. */
export function ComingScreen({ title }: { title: string }) {
  return (
    <QELScreen screenCode="Coming" overlayStyle={overlay}>
      <BackToolbar light title={title} />
      <main className={styles.page}>
        <Notice />
      </main>
    </QELScreen>
  )
}

/** The same on a tab, which needs no way back. */
export function ComingPanel({ title }: { title: string }) {
  return (
    <main className={styles.page}>
      <h2 className={styles.title}>{title}</h2>
      <Notice />
    </main>
  )
}

function Notice() {
  return (
    <>
      <img src={comingSoon} alt="" width={240} height={176} />
      <p className={styles.text}>This page is on its way.</p>
    </>
  )
}
