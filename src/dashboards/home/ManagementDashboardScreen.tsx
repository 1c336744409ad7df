import { QELPanel } from '../../qel/ui/QELPanel'
import { DashboardPage } from './DashboardPage'
import { useHome } from './useHome'

/** The home of who follows many dealers. It has no tabs, so the menu stands below. */
export function ManagementDashboardScreen() {
  return (
    <DashboardPage home={useHome()} namesProfile>
      <QELPanel name="MoreMenu" />
    </DashboardPage>
  )
}
