import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { TeamPages } from './TeamPages'

/** A manager's team in the month and for the cars that were chosen at home. */
export function TeamPerformanceScreen({ isTestDrive, ...props }: Screens['TeamPerformance']) {
  return (
    <QELScreen screenCode={isTestDrive ? 'TestDrive' : 'Team Performance'} overlayStyle={overlay}>
      <BackToolbar light title={isTestDrive ? "Team's Test Drive" : 'Team Performance'} />
      <TeamPages isTestDrive={isTestDrive} {...props} />
    </QELScreen>
  )
}
