import { observable } from 'mobx'
import { useState } from 'react'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { AppScreen } from '../../widgets/bars/AppScreen'
import layout from '../../widgets/layout.module.css'
import { getSubmittedBookingDetails } from '../begin/getSubmittedBookingDetails'
import { describeSteps } from '../form/steps'
import { SummaryCards } from '../summary/SummaryCards'
import { BookingActions } from './BookingActions'
import { BookingStatusCard } from './BookingStatusCard'
import type { TypedReason } from './showRejectBookingDialog'

/** A booking that was sent, or all cars of a fleet, and what the user may do about it. */
export function SubmittedBookingScreen(sent: Screens['SubmittedBooking']) {
  const isFleet = 'fleetId' in sent
  // "Reject" and "Edit >" open the same dialog.
  const [typed] = useState<TypedReason>(() => observable({ reason: null }))
  const booking = useSyncedRecord({
    read: () => getSubmittedBookingDetails(isFleet ? sent.fleetId : sent.bookingId, isFleet),
    // The dealers name who hands over an electric car.
    synchronise: () => Promise.all([SyncBloc.syncNormalBooking(), SyncBloc.syncDealer()]),
  })
  return (
    <AppScreen screenCode="BookingListing" title={`Booking Details - ${isFleet ? 'Fleet' : 'Normal'}`}>
      <main className={layout.page}>
        {booking && (
          <>
            <BookingStatusCard booking={booking} typed={typed} />
            <SummaryCards booking={booking} steps={describeSteps(booking)} />
          </>
        )}
      </main>
      {booking && <BookingActions booking={booking} typed={typed} />}
    </AppScreen>
  )
}
