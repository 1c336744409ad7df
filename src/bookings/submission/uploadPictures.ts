import { getPaper } from '../../api/AppWebService'
import { type BookingPictures, BookingService } from '../../api/BookingService'
import { type AppImageBean, bytesOfAppImage } from '../../model/AppImageBean'
import { isCompany } from '../../model/BookingCategory'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { compressImageInBytes } from '../../qel/media/QELMediaUtil'
import { appearsSoon } from '../../sync/appearsSoon'
import { unlessSlow } from '../../sync/unlessSlow'
import type { BookingBean } from '../BookingBean'
import { getSubmittedRows } from '../bookingRows'
import { getNRICBackImageUrl, getNRICFrontImageUrl, getSignatureImageUrl } from '../identity'
import { fetchPaper } from '../papers/openPaper'
import { bookingIdOf } from '../record/bookingVehicle'

type Bytes = Uint8Array<ArrayBuffer>

const ADDRESSES = {
  signature: getSignatureImageUrl,
  nricFront: getNRICFrontImageUrl,
  nricBack: getNRICBackImageUrl,
} satisfies Record<keyof BookingPictures, unknown>

/**
 * Hands over the customer's signature and, of a person, the identity card: for each car of a fleet anew. A car that joins
 * a fleet needs the card as the others have it. Nothing goes up once the session is over. Answers with the addresses where
 * the pictures then are, of a fleet those of one car: all get the same.
 */
export async function uploadPictures(booking: BookingBean, session: AbortSignal): Promise<DataResult<string[]>> {
  const { isFleet, fleetVehicles, bookingId, isDigitalSign } = booking
  const hasCard = !isCompany(booking.category?.payload)
  const pictures: BookingPictures = {
    signature: isDigitalSign ? null : await toPNG(booking.signature),
    nricFront: hasCard ? await toPNG(booking.nricFront) : null,
    nricBack: hasCard ? await toPNG(booking.nricBack) : null,
  }
  const sent = (await getSubmittedRows(booking)).map((row) => row.bookingId)
  const [first] = sent
  if (!first && !isDigitalSign && !pictures.signature) return failed('Please make sure you have signed.')

  const ids = isFleet ? fleetVehicles.map(bookingIdOf) : [bookingId]
  const isAdded = (id: string) => !sent.includes(id)
  const ofAdded = first && hasCard && ids.some(isAdded) ? await withCardOf(first, pictures) : pictures
  let addresses: string[] = []
  for (const id of ids) {
    const own = isAdded(id) ? ofAdded : pictures
    // The server keeps what it has of a booking that is sent again.
    if (first && Object.values(own).every((picture) => !picture)) continue
    if (session.aborted) break
    const result = await BookingService.uploadNRICSignature(id, own)
    if (!result.success) return failed(result.message, result.code)
    const names = Object.keys(ADDRESSES) as (keyof BookingPictures)[]
    addresses = names.filter((name) => own[name]).map((name) => ADDRESSES[name](id))
  }
  return succeeded(addresses)
}

/** Some servers confirm an upload and drop a file that is too large. Only one that says so has no picture at an address. */
export async function isPictureMissing(addresses: readonly string[]): Promise<boolean> {
  const found = await Promise.all(addresses.map((address) => appearsSoon(() => mayBeAt(address))))
  return found.includes(false)
}

async function mayBeAt(address: string): Promise<boolean> {
  const firstByte = await unlessSlow(getPaper(address, 'bytes=0-0'))
  return firstByte?.code !== 404
}

async function withCardOf(bookingId: string, pictures: BookingPictures): Promise<BookingPictures> {
  return {
    ...pictures,
    nricFront: pictures.nricFront ?? (await readStored(getNRICFrontImageUrl(bookingId))),
    nricBack: pictures.nricBack ?? (await readStored(getNRICBackImageUrl(bookingId))),
  }
}

async function readStored(address: string): Promise<Bytes | null> {
  const file = await fetchPaper(address)
  return file && redrawn(file) // refuses what is no picture
}

const PNG = [0x89, 0x50, 0x4e, 0x47]

/** A picture as the server takes it. Photos are kept as JPEG, which is a tenth of the size. */
async function toPNG(image: AppImageBean | null): Promise<Bytes | null> {
  const bytes = image && bytesOfAppImage(image)
  return bytes && redrawn(bytes)
}

async function redrawn(bytes: Bytes): Promise<Bytes> {
  if (PNG.every((byte, at) => bytes[at] === byte)) return bytes
  const { data, message } = await compressImageInBytes(bytes)
  if (!data) throw new Error(message ?? '')
  return data
}
