import { php } from './AppWebService'
import { appendPicture } from './appendPicture'
import {
  BookingDecisionEnt,
  type ResendFleetBookingFormRequest,
  ResendFleetBookingFormRequestEnt,
  type ResendNormalBookingFormRequest,
  ResendNormalBookingFormRequestEnt,
  type SMApproveBookingRequest,
  SMApproveBookingRequestEnt,
  type SMApproveFleetBookingRequest,
  SMApproveFleetBookingRequestEnt,
  type SMRejectBookingRequest,
  SMRejectBookingRequestEnt,
  type SMRejectFleetBookingRequest,
  SMRejectFleetBookingRequestEnt,
} from './bookingDecisions'

const decision = { data: BookingDecisionEnt }

interface BookingPictures {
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

  resendNormalBookingForm: (request: ResendNormalBookingFormRequest) =>
    php.post('bookings/resendBForm', ResendNormalBookingFormRequestEnt.toJson(request)),
  resendFleetBookingForm: (request: ResendFleetBookingFormRequest) =>
    php.post('bookings/resendFleetBForm', ResendFleetBookingFormRequestEnt.toJson(request)),

  SMApproveBooking: (request: SMApproveBookingRequest) =>
    php.post('sm/approveBooking', SMApproveBookingRequestEnt.toJson(request), decision),
  SMApproveFleetBooking: (request: SMApproveFleetBookingRequest) =>
    php.post('sm/approveFleetBooking', SMApproveFleetBookingRequestEnt.toJson(request), decision),
  SMRejectBooking: (request: SMRejectBookingRequest) =>
    php.post('sm/rejectBooking', SMRejectBookingRequestEnt.toJson(request), decision),
  SMRejectFleetBooking: (request: SMRejectFleetBookingRequest) =>
    php.post('sm/rejectFleetBooking', SMRejectFleetBookingRequestEnt.toJson(request), decision),
}
