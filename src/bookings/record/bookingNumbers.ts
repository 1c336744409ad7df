import { newNumber } from '../../forms/numbers'
import { ContactNumberBean, type ContactNumberType } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import type { BookingBean } from '../BookingBean'
import type { BookingRecord } from './bookingRecord'

/** The telephone numbers of a booking, each with the columns of the number and of the country's code. */
const NUMBERS = {
  mobileContact: ['MOBILE', 'mobileTelNo', 'mobileCountryCode'],
  homeContact: ['HOME', 'homeTelNo', 'homeCountryCode'],
  officeContact: ['OFFICE', 'officeTelNo', 'officeCountryCode'],
  faxContact: ['FAX', 'faxNo', 'faxCountryCode'],
  compOfficeContact: ['OFFICE', 'compOfficeTel', 'compOfficeCountryCode'],
  compFaxContact: ['COMP_FAX', 'compOfficeFax', 'compFaxCountryCode'],
  purchaserContact: ['MOBILE', 'purchaserContactNo', 'purchaserContactCountryCode'],
} as const satisfies Partial<
  Record<keyof BookingBean, readonly [ContactNumberType, keyof BookingRecord, keyof BookingRecord]>
>
type Name = keyof typeof NUMBERS

export function readNumbers(record: BookingRecord): Partial<BookingBean> {
  const read = (name: Name) => {
    const [type, number, code] = NUMBERS[name]
    const mobileNo = record[number]
    if (!mobileNo) return null
    return new ContactNumberBean({ ...newNumber(type), mobileNo, code: record[code] ? entry(record[code]) : null })
  }
  return {
    mobileContact: read('mobileContact') ?? newNumber('MOBILE'),
    otherContacts: (['homeContact', 'officeContact', 'faxContact'] as const).flatMap((name) => read(name) ?? []),
    compOfficeContact: read('compOfficeContact') ?? newNumber('OFFICE'),
    compFaxContact: read('compFaxContact'),
    purchaserContact: read('purchaserContact') ?? newNumber('MOBILE'),
  }
}

/** Without a number there is nothing to call: the country's code stays out, too. */
export function writeNumbers(booking: BookingBean): Partial<BookingRecord> {
  const columns = Object.entries(NUMBERS).flatMap(([name, [, number, code]]) => {
    const bean = booking[name as Name]
    return [
      [number, bean?.mobileNo || null],
      [code, (bean?.mobileNo && bean.code?.value) || null],
    ]
  })
  return Object.fromEntries(columns)
}
