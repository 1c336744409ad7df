import { useState } from 'react'
import { BookingsApprovalStatus } from '../../model/BookingsApprovalStatus'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { useSyncedList } from '../../sync/useSyncedList'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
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
    <main className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={list}
        label={`${title} Bookings`}
        swipeRefresh
        middleDivider={12}
        header={
          <div className={layout.listHeader}>
            <AppListHead bloc={list} label={`${title} count:`} />
          </div>
        }
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<AppEmptyPlaceholder text="No bookings to display" />}
        onItemClick={showBooking}
      />
    </main>
  )
}
