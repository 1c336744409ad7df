import { BookOpen, Calculator, Columns2 } from 'lucide-react'
import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { AppIconTile } from '../widgets/icons/AppIconTile'
import layout from '../widgets/layout.module.css'
import { AppComing } from '../widgets/notices/AppComing'
import { DashboardPage } from './DashboardPage'
import styles from './DashboardScreen.module.css'

const TOOLS = [
  { label: 'Loan Calculator', icon: Calculator, screen: 'LoanCalculator' },
  { label: 'Catalogue', icon: BookOpen, screen: 'VehicleCatalogue' },
  { label: 'Compare Sheets', icon: Columns2, screen: 'CompareSheet' },
] as const

/** The home of who sells cars. */
export function DashboardScreen() {
  return (
    <DashboardPage>
      <ul className={`${layout.card} ${styles.tools}`}>
        {TOOLS.map(({ label, icon, screen }) => (
          <li key={screen}>
            <QELButton className={styles.tool} onPress={() => QELNavigator.push(screen)}>
              <AppIconTile icon={icon} size={52} />
              <span className={styles.label}>{label}</span>
            </QELButton>
          </li>
        ))}
      </ul>
      <AppComing text="Your figures, drafts and reminders are on their way." />
    </DashboardPage>
  )
}
