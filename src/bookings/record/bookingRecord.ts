import { type BookingDB, type BookingDraftDB, type DraftVehicle, DraftVehicleEnt } from '../../db/bookings'
import { isCompany } from '../../model/BookingCategory'

/** A booking, or a car of a fleet, as drafts keep it. */
export type BookingRecord = DraftVehicle

export function isDraft(row: BookingDB | BookingDraftDB): row is BookingDraftDB {
  return 'vehicles' in row
}

/** A stored row with the company's address in columns of its own. The server has one address, of whoever buys. */
export function toBookingRecord(row: BookingDB | BookingRecord): BookingRecord {
  if ('previousBookingStep' in row) return row
  const { postcode, cityCode, state } = row
  const country = row.country || 'Malaysia'
  const address = isCompany(row.category)
    ? { ...NO_ADDRESS, compPostcode: postcode, compCityCode: cityCode, compState: state, compCountry: country }
    : { country }
  return DraftVehicleEnt.newInstance({ ...row, ...address })
}

const NO_ADDRESS = { postcode: null, cityCode: null, state: null, country: null }
