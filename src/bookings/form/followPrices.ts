import { compareShallow, reaction } from 'mobx'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { type PriceBasis, priceBasisOf } from '../../vehicles/price/fillPrice'
import { followPriceList } from '../../vehicles/price/followPriceList'
import { toast } from '../../widgets/dialogs/toast'
import type { BookingBean } from '../BookingBean'
import { isPriceOpen, takeTodaysPrice } from '../todaysPrice'

/**
 * Keeps the cars of an open form true to the terms of the sale and, until somebody has agreed to their price, to the price
 * list. What was agreed for former terms comes back with them, but for what the list has changed since.
 */
export function followPrices(booking: BookingBean): () => void {
  const { agreed } = booking
  let isFollowing = true
  let last: Promise<unknown> = Promise.resolve()

  const update = async (former: PriceBasis) => {
    if (!isFollowing) return
    for (const bring of [() => agreed.refill(booking.vehicles, booking, former), () => takeTodaysPrice(booking)]) {
      const news = await bring()
      if (news && isFollowing) toast(news)
    }
  }
  /** One after another: a price of today's must not be taken for that of former terms. */
  const updateNext = (former = priceBasisOf(booking)) => {
    last = last
      .then(() => update(former))
      .catch((error) => logQEL('followPrices', `The prices could not be read : ${errorText(error)}`))
  }

  const stopTerms = reaction(
    () => priceBasisOf(booking),
    (_, former) => updateNext(former),
    { equals: compareShallow },
  )
  // A signature may be taken back.
  const stopCars = followPriceList(() => (isPriceOpen(booking) ? booking.vehicles : []), updateNext)
  return () => {
    isFollowing = false
    stopTerms()
    stopCars()
  }
}
