import { QELScreen } from '../qel/ui/QELScreen'
import { BackToolbar } from '../widgets/bars/BackToolbar'
import { overlay } from '../widgets/dialogs/ViewBloc'
import layout from '../widgets/layout.module.css'
import { AppComing } from '../widgets/notices/AppComing'

/** Stands for a screen whose feature is not there yet. */
export function ComingScreen({ title }: { title: string }) {
  return (
    <QELScreen screenCode="Coming" overlayStyle={overlay}>
      <BackToolbar light title={title} />
      <main className={layout.page}>
        <AppComing text="This page is on its way." />
      </main>
    </QELScreen>
  )
}
