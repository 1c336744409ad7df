import { Car, FileText, History, Notebook } from 'lucide-react'
import { dateToString } from '../../qel/core/QELDTUtil'
import { AppActionPane, AppActionRow } from './AppActionPane'
import styles from './AppContactActionPane.module.css'

interface AppContactActionPaneProps {
  readonly lastContacted?: Date | null
  readonly added: Date | null
  readonly onViewActivityHistory: () => unknown
  readonly onViewBookings: () => unknown
  readonly onViewQuotations: () => unknown
  readonly onViewInterest: () => unknown
}

/** Tells when a contact was last reached, and leads to what happened since. */
export function AppContactActionPane({ lastContacted, added, ...links }: AppContactActionPaneProps) {
  const day = dateToString(lastContacted ?? added, 'dd MMM yyyy') ?? '-'
  return (
    <AppActionPane>
      <div className={styles.last}>
        Last Contacted
        <strong className={styles.day}>{lastContacted || !added ? day : `Since Added - ${day}`}</strong>
      </div>
      <AppActionRow icon={History} onPress={links.onViewActivityHistory}>
        View Activity History &gt;
      </AppActionRow>
      <AppActionRow icon={Notebook} onPress={links.onViewBookings}>
        View Bookings &gt;
      </AppActionRow>
      <AppActionRow icon={FileText} onPress={links.onViewQuotations}>
        View Quotations &gt;
      </AppActionRow>
      <AppActionRow icon={Car} onPress={links.onViewInterest}>
        View Contact's Interest &gt;
      </AppActionRow>
    </AppActionPane>
  )
}
