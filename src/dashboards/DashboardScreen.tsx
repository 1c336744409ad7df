import { BookOpen, Calculator, Columns2, Globe, type LucideIcon, NotebookPen } from 'lucide-react'
import { QELButton } from '../qel/ui/QELButton'
import { QELNavigator } from '../qel/ui/QELNavigator'
import { getOwnEvFilter, isSM } from '../user/UserBloc'
import { AppIconTile } from '../widgets/icons/AppIconTile'
import layout from '../widgets/layout.module.css'
import { AppComing } from '../widgets/notices/AppComing'
import { DashboardPage } from './DashboardPage'
import styles from './DashboardScreen.module.css'

interface Tile {
  readonly label: string
  readonly icon: LucideIcon
  readonly open: () => void
}

const TOOLS: Tile[] = [
  { label: 'Loan Calculator', icon: Calculator, open: () => QELNavigator.push('LoanCalculator') },
  { label: 'Catalogue', icon: BookOpen, open: () => QELNavigator.push('VehicleCatalogue') },
  { label: 'Compare Sheets', icon: Columns2, open: () => QELNavigator.push('CompareSheet') },
]

/** A manager has no other way to these. */
const BOOKINGS: Tile[] = [
  { label: 'Bookings', icon: NotebookPen, open: () => QELNavigator.push('Booking', { evFilter: getOwnEvFilter() }) },
  { label: 'Pre-Booking', icon: Globe, open: () => QELNavigator.push('PreBooking', { evFilter: getOwnEvFilter() }) },
]

/** The home of who sells cars. */
export function DashboardScreen() {
  return (
    <DashboardPage>
      {isSM() && <Tiles tiles={BOOKINGS} />}
      <Tiles tiles={TOOLS} />
      <AppComing text="Your figures, drafts and reminders are on their way." />
    </DashboardPage>
  )
}

function Tiles({ tiles }: { tiles: readonly Tile[] }) {
  return (
    <ul className={`${layout.card} ${styles.tools}`}>
      {tiles.map(({ label, icon, open }) => (
        <li key={label}>
          <QELButton className={styles.tool} onPress={open}>
            <AppIconTile icon={icon} size={52} />
            <span className={styles.label}>{label}</span>
          </QELButton>
        </li>
      ))}
    </ul>
  )
}
