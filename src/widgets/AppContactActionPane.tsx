import { Car, FileText, History, type LucideIcon, Notebook } from 'lucide-react'
import { dateToString } from '../qel/core/QELDTUtil'
import { QELButton } from '../qel/ui/QELButton'
import styles from './AppContactActionPane.module.css'

interface AppContactActionPaneProps {
  readonly lastContacted?: Date | null
  readonly added: Date
  readonly onViewActivityHistory: () => unknown
  readonly onViewBookings: () => unknown
  readonly onViewQuotations: () => unknown
  readonly onViewInterest: () => unknown
}

/** Tells when a contact was last reached, and leads to what happened since. */
export function AppContactActionPane({ lastContacted, added, ...links }: AppContactActionPaneProps) {
  const day = dateToString(lastContacted ?? added, 'dd MMM yyyy')
  return (
    <div className={styles.pane}>
      <div className={styles.last}>
        Last Contacted
        <strong className={styles.day}>{lastContacted ? day : `Since Added - ${day}`}</strong>
      </div>
      <Link icon={History} text="View Activity History >" onPress={links.onViewActivityHistory} />
      <Link icon={Notebook} text="View Bookings >" onPress={links.onViewBookings} />
      <Link icon={FileText} text="View Quotations >" onPress={links.onViewQuotations} />
      <Link icon={Car} text="View Contact's Interest >" onPress={links.onViewInterest} />
    </div>
  )
}

function Link({ icon: Icon, text, onPress }: { icon: LucideIcon; text: string; onPress: () => unknown }) {
  return (
    <QELButton className={styles.link} onPress={onPress}>
      <Icon className={styles.icon} size={22} />
      {text}
    </QELButton>
  )
}
