import { useEffect, useState } from 'react'
import type { BookingType } from '../../model/BookingType'
import type { DataResult } from '../../qel/core/DataResult'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { BookingOrigin } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay, toast } from '../../widgets/dialogs/ViewBloc'
import { type Begun, beginBooking } from '../begin/beginBooking'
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
  const begun = useBegunBooking(type, origin)
  const name = type === 'FLEET' ? 'Fleet' : 'Normal'
  const title = `${begun?.isEdit ? 'Edit' : 'Add'} Booking - ${name}`
  return (
    <QELScreen screenCode={`Add Booking - ${name}`} overlayStyle={overlay}>
      {begun ? (
        <BookingForm booking={begun.booking} title={title} onLeave={leaveBooking} onConfirm={confirmBooking} />
      ) : (
        <BackToolbar title={title} />
      )}
    </QELScreen>
  )
}

/** Null until it is there. When what it is to be made of is gone, the screen closes and says so. */
function useBegunBooking(type: BookingType, givenOrigin: BookingOrigin): Begun | null {
  const [origin] = useState(givenOrigin)
  const [begun, setBegun] = useState<Begun | null>(null)
  useEffect(() => {
    let isLeft = false
    const open = ({ data, message }: DataResult<Begun>) => {
      if (isLeft) return
      if (data) return setBegun(data)
      QELNavigator.pop()
      toast(message || 'Booking not found')
    }
    beginBooking(type, origin).then(open)
    return () => {
      isLeft = true
    }
  }, [type, origin])
  return begun
}
