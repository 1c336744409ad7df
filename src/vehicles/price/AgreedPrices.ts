import { runInAction } from 'mobx'
import { pick } from '../../qel/core/pick'
import { getVariantListByGroup } from '../models/CarModelBloc'
import type { SaleTerms } from '../models/SaleTerms'
import { chooseModel, fillBookingWithPrice, LISTED_PARTS, priceBasisOf } from './fillPrice'
import type { VehicleBean } from './VehicleBean'

interface Followed {
  /** The terms whose price the car has, see `priceBasisOf`. */
  basis: string
  /** The car as it was left on other terms. */
  readonly left: Map<string, VehicleBean>
  /** The car that is not sold on the present terms. */
  takenOut: VehicleBean | null
}

/**
 * Keeps the cars of a sale true to its terms. What was agreed for terms comes back with these terms, and a car that is not
 * sold on some comes back with the next that have it.
 */
export class AgreedPrices {
  private readonly cars = new Map<string, Followed>()

  /** Prices the cars anew after the terms have changed. Answers with what the user should know of it. */
  async refill(vehicles: readonly VehicleBean[], terms: SaleTerms | null, former: string): Promise<string | null> {
    const basis = priceBasisOf(terms)
    const news = new Set<string>()
    for (const [vehicle, car] of vehicles.map((each) => [each, this.follow(each, former)] as const)) {
      if (car.basis === basis) continue
      const { model, variant } = vehicle
      const wanted = model ? vehicle : (car.takenOut ?? vehicle)
      const code = wanted.variant?.modelTypeCode
      const offered = code ? await getVariantListByGroup(wanted.model?.modelGroupId, terms) : []
      // Meanwhile the terms may have changed once more, which prices all cars again.
      if (priceBasisOf(terms) !== basis) return null
      // Or the user has chosen another car, which has the price of these terms.
      const isOther = vehicle.model !== model || vehicle.variant !== variant
      if (variant && !isOther) car.left.set(car.basis, vehicle.copy())
      car.basis = basis
      if (!code || isOther) continue

      const agreed = car.left.get(basis)
      const isAgreed = agreed?.variant?.modelTypeCode === code
      const sold = isAgreed ? agreed.variant : offered.find(({ value }) => value === code)?.payload
      const { totalSalesPrice } = vehicle.vehiclePricing
      runInAction(() => {
        if (!sold) {
          if (variant) car.takenOut = vehicle.copy()
          chooseModel(vehicle, null)
          return
        }
        if (wanted !== vehicle) putBack(vehicle, wanted)
        vehicle.variant = sold
        if (isAgreed) Object.assign(vehicle.vehiclePricing, pick(agreed.vehiclePricing, LISTED_PARTS))
        else fillBookingWithPrice(vehicle, sold, terms)
      })
      if (vehicle.vehiclePricing.totalSalesPrice === totalSalesPrice) continue
      news.add(sold ? 'The price has changed with the terms.' : `${variant?.variant} is not sold on these terms.`)
    }
    return [...news].join(' ') || null
  }

  private follow(vehicle: VehicleBean, basis: string): Followed {
    const car = this.cars.get(vehicle.id) ?? { basis, left: new Map(), takenOut: null }
    this.cars.set(vehicle.id, car)
    return car
  }
}

/** The price is that of the terms; the accessories go with the car. */
function putBack(vehicle: VehicleBean, car: VehicleBean): void {
  Object.assign(vehicle, pick(car, ['model', 'color', 'modelTypeCode', 'exteriorColor']))
  const { vehiclePricing: pricing } = car
  Object.assign(vehicle.vehiclePricing, pick(pricing, ['optionalAccessories', 'optionalAccessoriesAmount']))
}
