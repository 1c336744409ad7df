import { useState } from 'react'
import { BookingsApprovalStatus } from '../../model/BookingsApprovalStatus'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { showBooking } from '../lists/showBooking'
import { getBookingApprovals } from './getBookingApprovals'

const TABS = {
  Pending: BookingsApprovalStatus.PENDING,
  Approved: BookingsApprovalStatus.APPROVED,
  Rejected: BookingsApprovalStatus.REJECTED,
}

/** What the advisers have sent to their manager. */
export function BookingsApprovalScreen(opening: Screens['BookingsApproval']) {
  return (
    <AppScreen screenCode="BookingsApprovalListing" title="Bookings Approval">
      <AppTabs
        tabs={Object.entries(TABS).map(([title, status]) => ({
          title,
          page: <BookingApprovalListing title={title} status={status} opening={opening} />,
        }))}
      />
    </AppScreen>
  )
}

interface BookingApprovalListingProps {
  readonly title: string
  readonly status: BookingsApprovalStatus
  readonly opening: Screens['BookingsApproval']
}

function BookingApprovalListing({ title, status, opening }: BookingApprovalListingProps) {
  const [list] = useState(() => getBookingApprovals(status, opening))
  return (
    <AppListPage bloc={list} label={`${title} Bookings`} emptyText="No bookings to display" onItemClick={showBooking}>
      <AppListHead bloc={list} label={`${title} count:`} />
    </AppListPage>
  )
}
