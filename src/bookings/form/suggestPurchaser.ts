import { runInAction } from 'mobx'
import { joinNames } from '../../forms/names'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import type { BookingBean } from '../BookingBean'

/** Who buys for a company is mostly the person that the booking was begun for. One who is named already stays. */
export function suggestPurchaser(booking: BookingBean): void {
  const { firstName, purchaserName, purchaserContact, purchaserEmail } = booking
  if (purchaserName || purchaserContact?.mobileNo || purchaserEmail || !firstName) return
  runInAction(() => {
    booking.purchaserSalutation = booking.salutation
    booking.purchaserSalutationOther = booking.salutationOther
    booking.purchaserName = joinNames(booking)
    booking.purchaserContact = new ContactNumberBean({ ...booking.mobileContact })
    booking.purchaserEmail = booking.email
  })
}
