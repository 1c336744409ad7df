import { BookingService } from '../../api/BookingService'
import { type AppImageBean, bytesOfAppImage } from '../../model/AppImageBean'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { compressImageInBytes } from '../../qel/media/QELMediaUtil'
import type { BookingBean } from '../BookingBean'
import { isSubmitted } from '../isSubmitted'
import { bookingIdOf } from '../record/bookingVehicle'

/** Hands over the customer's identity card and signature, for each car of a fleet anew. */
export async function uploadPictures(booking: BookingBean): Promise<DataResult<unknown>> {
  const isNew = !(await isSubmitted(booking))
  const signature = booking.isDigitalSign ? null : await toPNG(booking.signature)
  const pictures = {
    signature,
    nricFront: await toPNG(booking.nricFront),
    nricBack: await toPNG(booking.nricBack),
  }
  // The server keeps those of a booking that is sent again.
  if (isNew && !signature && !booking.isDigitalSign) return failed('Please make sure you have signed.')
  if (!isNew && Object.values(pictures).every((picture) => !picture)) return succeeded()

  const ids = booking.isFleet ? booking.fleetVehicles.map(bookingIdOf) : [booking.bookingId]
  for (const id of ids) {
    const result = await BookingService.uploadNRICSignature(id, pictures)
    if (!result.success) return result
  }
  return succeeded()
}

const PNG = [0x89, 0x50, 0x4e, 0x47]

/** A picture as the server takes it. Photos are kept as JPEG, which is a tenth of the size. */
async function toPNG(image: AppImageBean | null): Promise<Uint8Array<ArrayBuffer> | null> {
  const bytes = image && bytesOfAppImage(image)
  if (!bytes || PNG.every((byte, at) => bytes[at] === byte)) return bytes
  const { data, message } = await compressImageInBytes(bytes)
  if (!data) throw new Error(message ?? '')
  return data
}
