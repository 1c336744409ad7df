import { useState } from 'react'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { toast } from '../../widgets/dialogs/toast'
import type { TeamPerfBookingsBean, TeamPerfLeadsBean, TeamPerfProspectsBean } from './TeamPerfBeans'

const adviser = { referenceId: '1', name: 'Nur Aina binti Zulkarnain', designation: 'Sales Advisor' }

const leads: TeamPerfLeadsBean = {
  ...adviser,
  kind: 'TeamPerfLeadsBean',
  haveContacted: 6,
  yetContacted: 22,
  assignedContacts: 28,
}
export const Leads = () => (
  <Rows rows={[leads, { ...leads, haveContacted: 12345, yetContacted: 23456, assignedContacts: 35801 }]} />
)

const prospects: TeamPerfProspectsBean = {
  ...adviser,
  kind: 'TeamPerfProspectsBean',
  noOfHotProspects: 4,
  noOfWarmProspects: 6,
  noOfColdProspects: 9,
  actualProspects: 19,
  targetProspects: 25,
  isTestDrive: false,
}
const many = { noOfHotProspects: 12345, noOfWarmProspects: 23456, noOfColdProspects: 34567, actualProspects: 70368 }
export const Prospects = () => <Rows rows={[prospects, { ...prospects, ...many, targetProspects: 80000 }]} />
/** Advisers have no target for them, dealers do. */
export const TestDrives = () => {
  const testDrives = { ...prospects, isTestDrive: true }
  return <Rows rows={[testDrives, { ...testDrives, name: 'Kencana Timur Motor', designation: 'Dealer' }]} />
}

const bookings: TeamPerfBookingsBean = {
  ...adviser,
  kind: 'TeamPerfBookingsBean',
  bookingStatus: 'NEW',
  actualBookings: 6,
  targetBookings: 14,
  isSelf: false,
  isLast: false,
}
export const Bookings = () => <Rows rows={[bookings, { ...bookings, actualBookings: 12345, targetBookings: 10000 }]} />
/** Nothing lies behind it. */
export const LastLevel = () => <Rows rows={[{ ...bookings, bookingStatus: 'REG', isLast: true }]} />

function Rows<Bean extends QELListBean & { name: string | null }>({ rows }: { rows: Bean[] }) {
  const [bloc] = useState(() => QELListViewBloc.of(rows))
  return <QELAnimatedList bloc={bloc} middleDivider={12} shrinkWrap onItemClick={({ name }) => toast(name ?? '')} />
}
