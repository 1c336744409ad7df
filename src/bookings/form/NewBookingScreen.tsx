import { useEffect } from 'react'
import type { BookingType } from '../../model/BookingType'
import type { BookingOrigin } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { toast } from '../../widgets/dialogs/toast'
import { useFormRecord } from '../../widgets/fields/useFormRecord'
import layout from '../../widgets/layout.module.css'
import { beginBooking } from '../begin/beginBooking'
import { BookingForm } from './BookingForm'
import { confirmBooking } from './confirmBooking'
import { leaveBooking } from './leaveBooking'

export function NewNormalBookingScreen(origin: BookingOrigin) {
  return <NewBookingScreen type="NORMAL" origin={origin} />
}

export function NewFleetBookingScreen(origin: BookingOrigin) {
  return <NewBookingScreen type="FLEET" origin={origin} />
}

interface NewBookingScreenProps {
  readonly type: BookingType
  readonly origin: BookingOrigin
}

/** The form of a new booking, of a draft, or of one that was sent and is corrected. */
function NewBookingScreen({ type, origin }: NewBookingScreenProps) {
  const begun = useFormRecord(() => beginBooking(type, origin))
  useEffect(() => {
    if (begun?.news) toast(begun.news)
  }, [begun])
  const name = type === 'FLEET' ? 'Fleet' : 'Normal'
  return (
    <AppScreen screenCode={`Add Booking - ${name}`} title={`${begun?.isEdit ? 'Edit' : 'Add'} Booking - ${name}`}>
      {begun ? (
        <BookingForm
          booking={begun.booking}
          onKeep={(step) => begun.keeper.keep(step)}
          onLeave={(booking, step) => leaveBooking(booking, step, begun.keeper)}
          onConfirm={confirmBooking}
        />
      ) : (
        <div className={layout.page} />
      )}
    </AppScreen>
  )
}
