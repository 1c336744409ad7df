import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { TeamPages } from './TeamPages'

/** A manager's team in the month and for the cars that were chosen at home. */
export function TeamPerformanceScreen({ isTestDrive, ...props }: Screens['TeamPerformance']) {
  return (
    <AppScreen
      screenCode={isTestDrive ? 'TestDrive' : 'Team Performance'}
      light
      title={isTestDrive ? "Team's Test Drive" : 'Team Performance'}
    >
      <TeamPages isTestDrive={isTestDrive} {...props} />
    </AppScreen>
  )
}
