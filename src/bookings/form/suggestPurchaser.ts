import { runInAction } from 'mobx'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { splitByComma } from '../../qel/core/QELStringUtil'
import type { BookingBean } from '../BookingBean'

/** Who buys for a company is mostly the person that the booking was begun for. One who is named already stays. */
export function suggestPurchaser(booking: BookingBean): void {
  const { firstName, lastName, purchaserName, purchaserContact, purchaserEmail } = booking
  if (purchaserName || purchaserContact?.mobileNo || purchaserEmail || !firstName) return
  runInAction(() => {
    booking.purchaserSalutation = booking.salutation
    booking.purchaserSalutationOther = booking.salutationOther
    booking.purchaserName = splitByComma([firstName, lastName], ' ')
    booking.purchaserContact = new ContactNumberBean({ ...booking.mobileContact })
    booking.purchaserEmail = booking.email
  })
}
