import { reaction, runInAction } from 'mobx'
import { joinNames } from '../../forms/names'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import type { BookingBean } from '../BookingBean'

type Copy = (booking: BookingBean) => Partial<BookingBean>

const salutation: Copy = (booking) => ({
  purchaserSalutation: booking.salutation,
  purchaserSalutationOther: booking.salutationOther,
})
const name: Copy = (booking) => ({ purchaserName: joinNames(booking) })

/** What the purchaser has of the customer. */
const PURCHASER: readonly Copy[] = [
  salutation,
  name,
  ({ mobileContact }) => ({ purchaserContact: new ContactNumberBean({ ...mobileContact }) }),
  ({ email }) => ({ purchaserEmail: email }),
]

/** A car is registered where the customer lives, unless another place is chosen. */
const registration: Copy = ({ city }) => ({ jpjCityCode: city, suggestedCityCode: city })

/** Who buys for a company is mostly the person that the booking was begun for. One who is named already stays. */
export function suggestPurchaser(booking: BookingBean): void {
  const { firstName, purchaserName, purchaserContact, purchaserEmail } = booking
  if (purchaserName || purchaserContact?.mobileNo || purchaserEmail || !firstName) return
  runInAction(() => {
    for (const copy of PURCHASER) Object.assign(booking, copy(booking))
  })
}

/**
 * As long as the customer's details can change, has their copies follow. What is a copy shows at the beginning alone, also of
 * one from an earlier session: later a text that is half typed may happen to equal another one.
 */
export function followCustomer(booking: BookingBean): () => void {
  const isCopy = (copy: Copy) => isSame(copy(booking), booking)
  // Many are addressed alike: that alone makes nobody the customer.
  const copies = [...PURCHASER, registration].filter((copy) => isCopy(copy) && (copy !== salutation || isCopy(name)))
  const stops = copies.map((copy) =>
    reaction(
      () => copy(booking),
      (news) => {
        if (!isEmpty(news)) Object.assign(booking, news)
      },
    ),
  )
  return () => {
    for (const stop of stops) stop()
  }
}

function isSame(copy: Partial<BookingBean>, booking: BookingBean): boolean {
  const names = Object.keys(copy) as (keyof BookingBean)[]
  return !isEmpty(copy) && names.every((name) => textOf(copy[name]) === textOf(booking[name]))
}

const isEmpty = (copy: Partial<BookingBean>) => !Object.values(copy).some(textOf)

/** What it says, however it is written. */
function textOf(value: unknown): string {
  if (value instanceof AppDropdownSelectionBean) return value.value ?? ''
  if (value instanceof ContactNumberBean) {
    const number = value.mobileNo?.replace(/\D/g, '')
    return number ? `${value.code?.value} ${number}` : ''
  }
  return typeof value === 'string' ? value.trim().toLowerCase() : ''
}
