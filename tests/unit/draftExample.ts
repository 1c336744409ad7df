import { BookingPriceEnt } from '../../src/api/BookingPrice'
import { type BookingDraftDB, BookingDraftDBEnt, DraftVehicleEnt } from '../../src/db/bookings'
import { AccessoryDBEnt } from '../../src/db/vehicles'
import { bytesToBase64 } from '../../src/device/base64'
import { wireExample } from './wireExample'

const MEGABYTE = 2 ** 20

/** The draft of a fleet of three, with accessories and two pictures of 1 MB. Another edition differs everywhere. */
export function draftExample(bookingId: string, edition = 1): BookingDraftDB {
  const picture = (side: number) => {
    const bytes = new Uint8Array(MEGABYTE).map((_, at) => at * 31 + (at >> 8) + edition * 2 + side)
    return { base64: bytesToBase64(bytes), filename: `${side}.png` }
  }
  const parts = (name: string) => ({
    bookingId: name,
    bookingNo: `${edition}`,
    bookingPrice: wireExample(BookingPriceEnt, { bookingId: name, sellingPrice: `${edition}.00` }),
    accessoryList: ['tint', 'mats'].map((id) => wireExample(AccessoryDBEnt, { id, description: `${id} of ${name}` })),
    nricFront: {},
    nricBack: {},
    signature: {},
  })
  const vehicles = [1, 2, 3].map((number) => wireExample(DraftVehicleEnt, parts(`${bookingId}, vehicle ${number}`)))
  const whole = { ...parts(bookingId), vehicles, nricFront: picture(0), nricBack: picture(1) }
  return BookingDraftDBEnt.toEntity(wireExample(BookingDraftDBEnt, whole))
}
