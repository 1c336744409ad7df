import { useState } from 'react'
import { BookingsApprovalStatus } from '../../model/BookingsApprovalStatus'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { useSyncedList } from '../../sync/useSyncedList'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { showBooking } from '../lists/showBooking'
import { getBookingApprovals } from './getBookingApprovals'

const TABS = {
  Pending: BookingsApprovalStatus.PENDING,
  Approved: BookingsApprovalStatus.APPROVED,
  Rejected: BookingsApprovalStatus.REJECTED,
}
const TITLES = Object.keys(TABS)

/** What the advisers have sent to their manager. */
export function BookingsApprovalScreen(opening: Screens['BookingsApproval']) {
  const [tab, selectTab] = useState(0)
  return (
    <QELScreen screenCode="BookingsApprovalListing" overlayStyle={overlay}>
      <BackToolbar title="Bookings Approval" />
      <AppTabBar titles={TITLES} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TITLES} selected={tab} onSelect={selectTab}>
        {Object.entries(TABS).map(([title, status]) => (
          <BookingApprovalListing key={title} title={title} status={status} opening={opening} />
        ))}
      </AppSwipePages>
    </QELScreen>
  )
}

interface BookingApprovalListingProps {
  readonly title: string
  readonly status: BookingsApprovalStatus
  readonly opening: Screens['BookingsApproval']
}

function BookingApprovalListing({ title, status, opening }: BookingApprovalListingProps) {
  const [list] = useState(() => getBookingApprovals(status, opening))
  useSyncedList(list)
  return (
    <AppListPage bloc={list} label={`${title} Bookings`} emptyText="No bookings to display" onItemClick={showBooking}>
      <AppListHead bloc={list} label={`${title} count:`} />
    </AppListPage>
  )
}
