import { type BookingPictures, BookingService } from '../../api/BookingService'
import { type AppImageBean, bytesOfAppImage } from '../../model/AppImageBean'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { compressImageInBytes } from '../../qel/media/QELMediaUtil'
import type { BookingBean } from '../BookingBean'
import { getSubmittedRows } from '../bookingRows'
import { getNRICBackImageUrl, getNRICFrontImageUrl } from '../identity'
import { openPaper } from '../papers/openPaper'
import { bookingIdOf } from '../record/bookingVehicle'

type Bytes = Uint8Array<ArrayBuffer>

/** Hands over the customer's identity card and signature, for each car of a fleet anew. */
export async function uploadPictures(booking: BookingBean): Promise<DataResult<unknown>> {
  const { isFleet, fleetVehicles, bookingId, isDigitalSign } = booking
  const pictures: BookingPictures = {
    signature: isDigitalSign ? null : await toPNG(booking.signature),
    nricFront: await toPNG(booking.nricFront),
    nricBack: await toPNG(booking.nricBack),
  }
  const [sent, ...others] = (await getSubmittedRows(booking)).map((row) => row.bookingId)
  if (!sent && !isDigitalSign && !pictures.signature) return failed('Please make sure you have signed.')

  for (const id of isFleet ? fleetVehicles.map(bookingIdOf) : [bookingId]) {
    const isAdded = sent && ![sent, ...others].includes(id)
    const own = isAdded ? await withCardOf(sent, pictures) : pictures
    // The server keeps what it has of a booking that is sent again.
    if (sent && Object.values(own).every((picture) => !picture)) continue
    const result = await BookingService.uploadNRICSignature(id, own)
    if (!result.success) return result
  }
  return succeeded()
}

/** A car that joins a fleet needs the buyer's card as the others have it. */
async function withCardOf(bookingId: string, pictures: BookingPictures): Promise<BookingPictures> {
  const read = async (address: string) => {
    const { data } = await openPaper(null, address)
    return data && new Uint8Array(await data.arrayBuffer())
  }
  return {
    ...pictures,
    nricFront: pictures.nricFront ?? (await read(getNRICFrontImageUrl(bookingId))),
    nricBack: pictures.nricBack ?? (await read(getNRICBackImageUrl(bookingId))),
  }
}

const PNG = [0x89, 0x50, 0x4e, 0x47]

/** A picture as the server takes it. Photos are kept as JPEG, which is a tenth of the size. */
async function toPNG(image: AppImageBean | null): Promise<Bytes | null> {
  const bytes = image && bytesOfAppImage(image)
  if (!bytes || PNG.every((byte, at) => bytes[at] === byte)) return bytes
  const { data, message } = await compressImageInBytes(bytes)
  if (!data) throw new Error(message ?? '')
  return data
}
