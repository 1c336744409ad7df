import { reaction } from 'mobx'
import { pick } from '../../qel/core/pick'
import { BUYERS_PARTS, fillBookingWithPrice, getPriceCategoryForBooking } from '../../vehicles/price/fillPrice'
import type { VehiclePricingBean } from '../../vehicles/price/VehiclePricingBean'
import { toast } from '../../widgets/dialogs/toast'
import type { QuotationBean } from '../QuotationBean'

/**
 * Has the cars of an open form cost what another kind of buyer pays, as soon as one is chosen: what the user sees is sent. The
 * charges of the former kind come back with it, and all else stays.
 */
export function followBuyer(quotation: QuotationBean): () => void {
  const left = new Map<string, Pick<VehiclePricingBean, (typeof BUYERS_PARTS)[number]>>()
  return reaction(
    () => getPriceCategoryForBooking(quotation),
    (buyer, former) => {
      let isChanged = false
      for (const car of [quotation.vehicle, ...quotation.fleetVehicles]) {
        const { id, variant, vehiclePricing: pricing } = car
        if (!variant?.sellingPrice) continue // the device does not know what it costs
        const { totalSalesPrice } = pricing
        const keyOf = (kind: string) => `${id} ${variant.modelTypeCode} ${kind}`
        left.set(keyOf(former), pick(pricing, BUYERS_PARTS))
        const listed = car.copy()
        fillBookingWithPrice(listed, variant, quotation)
        Object.assign(pricing, left.get(keyOf(buyer)) ?? pick(listed.vehiclePricing, BUYERS_PARTS))
        isChanged ||= pricing.totalSalesPrice !== totalSalesPrice
      }
      if (isChanged) toast('The price has changed with the contact.')
    },
  )
}
