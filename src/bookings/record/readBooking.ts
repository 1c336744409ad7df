import { isValid, parse } from 'date-fns'
import type { BookingDB, BookingDraftDB, DraftVehicle } from '../../db/bookings'
import { readChoices } from '../../forms/recordFields'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { BookingCategory } from '../../model/BookingCategory'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { bookingStatusFromString } from '../../model/BookingStatus'
import { bookingTypeFromString } from '../../model/BookingType'
import { parseCode } from '../../model/codeSet'
import { pick } from '../../qel/core/pick'
import { match } from '../../qel/core/QELStringUtil'
import { getSADetailsByID } from '../../user/lookUps'
import { BookingBean } from '../BookingBean'
import { getCalculatedAgeFromDOB } from '../identity'
import { CHOICES, DELIVERY, KEPT, TEXTS } from './bookingFields'
import { readNumbers } from './bookingNumbers'
import { type BookingRecord, isDraft, toBookingRecord } from './bookingRecord'
import { readVehicle } from './bookingVehicle'
import { getRefDealerBeanByDealerCode } from './refDealers'

/** A stored booking as the form edits it. A row of a submitted fleet is one of its cars: see `readFleet`. */
export function readBooking(row: BookingDB | BookingDraftDB): Promise<BookingBean> {
  const isFleetDraft = isDraft(row) && bookingTypeFromString(row.bookingType) === 'FLEET'
  return read(row, isFleetDraft ? (row.vehicles ?? []) : [row])
}

/** A submitted fleet with all its cars, each of which has a row; null when none is left. */
export async function readFleet(cars: readonly BookingDB[]): Promise<BookingBean | null> {
  const [first] = cars
  if (!first) return null
  // Only the electric cars name the reference dealer.
  const refDealer = cars.find((car) => car.refDealer)?.refDealer ?? null
  return read({ ...first, bookingId: first.fleetId, refDealer, evStatus: cars.some(({ evStatus }) => evStatus) }, cars)
}

async function read(
  row: BookingDB | BookingDraftDB,
  cars: readonly (BookingDB | DraftVehicle)[],
): Promise<BookingBean> {
  const record = toBookingRecord(row)
  const type = bookingTypeFromString(record.bookingType)
  const [choices, delivery, people, refDealer, vehicles] = await Promise.all([
    readChoices(CHOICES, record),
    type === 'NORMAL' ? readChoices(DELIVERY, record) : null,
    readPeople(record),
    getRefDealerBeanByDealerCode(record.refDealer),
    Promise.all(cars.map((car) => readVehicle(toBookingRecord(car)))),
  ])
  return new BookingBean({
    ...pick(record, [...TEXTS, ...KEPT]),
    ...choices,
    category: choices.category as AppDropdownSelectionBean<BookingCategory> | null,
    ...delivery,
    ...people,
    ...readNumbers(record),
    ...(!isDraft(row) && readName(record)),
    ...(record.bookingId && { bookingId: record.bookingId }),
    age: readAge(record),
    bookingType: type,
    bookingStatus: bookingStatusFromString(record.bookingStatus),
    previousBookingStep: isDraft(row)
      ? parseCode(Object.values(BookingFlowStep), row.previousBookingStep, BookingFlowStep.BOOKING_DETAILS)
      : null,
    ...(type === 'FLEET' ? { fleetVehicles: vehicles } : { vehicle: vehicles[0] }),
    refDealer,
    isDigitalSign: record.isDigitalSign === '1',
    // A normal booking says "YES", a car of a fleet "1".
    pdpaIndicator: match(record.pdpaIndicator, 'YES') || record.pdpaIndicator === '1',
  })
}

/** Who books online gives one name. */
function readName({ category, callingName, firstName, lastName }: BookingRecord): Partial<BookingBean> {
  const isPerson = !category || match(category, 'PRIVATE')
  return isPerson && callingName && !firstName && !lastName ? { firstName: callingName, lastName: '' } : {}
}

/** As of today. A birth date in an odd form tells none. */
function readAge({ dateOfBirth, age }: BookingRecord): string | null {
  if (!dateOfBirth) return age === '0' ? null : age
  const birth = parse(dateOfBirth, 'yyyy-MM-dd', new Date())
  return isValid(birth) ? `${getCalculatedAgeFromDOB(birth)}` : null
}

async function readPeople({ salesPersonId, salesManagerId }: BookingRecord): Promise<Partial<BookingBean>> {
  const [adviser, manager] = await Promise.all([salesPersonId, salesManagerId].map(getSADetailsByID))
  return { saName: adviser?.saleAdvisorName || 'N/A', salesManagerName: manager?.saleAdvisorName || '-' }
}
