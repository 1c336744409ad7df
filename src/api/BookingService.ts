import { php } from './AppWebService'
import { appendPicture } from './appendPicture'
import {
  BookingDecisionEnt,
  ResendFleetBookingFormRequestEnt,
  ResendNormalBookingFormRequestEnt,
  SMApproveBookingRequestEnt,
  SMApproveFleetBookingRequestEnt,
  SMRejectBookingRequestEnt,
  SMRejectFleetBookingRequestEnt,
} from './bookingDecisions'

const tellsConnection = true
const decision = { data: BookingDecisionEnt, tellsConnection }

export interface BookingPictures {
  readonly signature: Uint8Array<ArrayBuffer> | null
  readonly nricFront: Uint8Array<ArrayBuffer> | null
  readonly nricBack: Uint8Array<ArrayBuffer> | null
}

/** What happens to a booking once the server has it. */
export const BookingService = {
  uploadNRICSignature(bookingId: string, { signature, nricFront, nricBack }: BookingPictures) {
    const form = new FormData()
    form.append('bookingId', bookingId)
    form.append('bookingId', bookingId) // the server wants it twice
    appendPicture(form, 'signature', signature)
    appendPicture(form, 'nric_front', nricFront)
    appendPicture(form, 'nric_back', nricBack)
    return php.upload('uploadBookingNricSignature', form)
  },

  resendNormalBookingForm: php.posting('bookings/resendBForm', ResendNormalBookingFormRequestEnt, { tellsConnection }),
  resendFleetBookingForm: php.posting('bookings/resendFleetBForm', ResendFleetBookingFormRequestEnt, {
    tellsConnection,
  }),

  SMApproveBooking: php.posting('sm/approveBooking', SMApproveBookingRequestEnt, decision),
  SMApproveFleetBooking: php.posting('sm/approveFleetBooking', SMApproveFleetBookingRequestEnt, decision),
  SMRejectBooking: php.posting('sm/rejectBooking', SMRejectBookingRequestEnt, decision),
  SMRejectFleetBooking: php.posting('sm/rejectFleetBooking', SMRejectFleetBookingRequestEnt, decision),
}
