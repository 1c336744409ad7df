import { autorun, reaction, runInAction } from 'mobx'
import { getBookingCategories, getJPJOwnerCategory } from '../../masterdata/saleLists'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { pick } from '../../qel/core/pick'
import { match } from '../../qel/core/QELStringUtil'
import type { BookingBean } from '../BookingBean'
import { fillNationality } from '../identity'
import { followPrices } from './followPrices'

/** The usual price is for everybody, and begins with a private buyer. */
export function choosePriceType(booking: BookingBean, priceType: AppDropdownSelectionBean): void {
  runInAction(() => {
    booking.priceType = priceType
    if (!match(priceType.value, 'normal')) return
    booking.priceStructure = null
    booking.category = getBookingCategories(booking)[0] ?? null
  })
}

/** A special price keeps the buyer, unless it is for others alone. */
export function choosePriceStructure(booking: BookingBean, priceStructure: AppDropdownSelectionBean): void {
  runInAction(() => {
    booking.priceStructure = priceStructure
    const categories = getBookingCategories(booking)
    const kept = categories.find((each) => each.equals(booking.category))
    booking.category = kept ?? categories[0] ?? null
  })
}

/** The identity number that came with the customer stays with the first choice: another one asks for another number. */
export function chooseOwnerCategory(booking: BookingBean, category: AppDropdownSelectionBean | null): void {
  const { jpjOwnerCategory: former } = booking
  runInAction(() => {
    booking.jpjOwnerCategory = category
    if (former && !former.equals(category)) booking.icNumber = null
  })
}

const BUYER = ['priceType', 'priceStructure', 'category'] as const satisfies readonly (keyof BookingBean)[]
type Buyer = Pick<BookingBean, (typeof BUYER)[number]>

/**
 * As long as the terms of a sale can change, keeps true to them what hangs on them: the owner, and the prices. What was
 * chosen and agreed for a price type comes back with it, and an owner who cannot be named on the new terms with the former.
 */
export function followSale(booking: BookingBean): () => void {
  const buyers = new Map<string | null | undefined, Buyer>()
  const stopBuyer = reaction(
    () => pick(booking, BUYER),
    (chosen, former) => {
      if (match(chosen.priceType?.value, former.priceType?.value)) return
      buyers.set(former.priceType?.value, former)
      runInAction(() => Object.assign(booking, buyers.get(chosen.priceType?.value)))
    },
  )
  const termsOf = ({ priceType, priceStructure, category }: BookingBean) =>
    [priceType, priceStructure, category].map((each) => each?.value).join()
  let left: Pick<BookingBean, 'jpjOwnerCategory' | 'icNumber'> | null = null
  const stopOwner = reaction(
    () => termsOf(booking),
    async (terms) => {
      const offered = await getJPJOwnerCategory(booking)
      if (terms !== termsOf(booking)) return
      const { jpjOwnerCategory, icNumber } = booking
      const isOffered = (owner: AppDropdownSelectionBean) => offered.some((each) => each.equals(owner))
      if (jpjOwnerCategory && !isOffered(jpjOwnerCategory)) {
        left = { jpjOwnerCategory, icNumber }
        chooseOwnerCategory(booking, null)
      } else if (!jpjOwnerCategory && left?.jpjOwnerCategory && isOffered(left.jpjOwnerCategory)) {
        runInAction(() => Object.assign(booking, left))
      }
    },
  )
  const stopNationality = autorun(() => fillNationality(booking))
  const stopPrices = followPrices(booking)
  return () => {
    stopBuyer()
    stopOwner()
    stopNationality()
    stopPrices()
  }
}
