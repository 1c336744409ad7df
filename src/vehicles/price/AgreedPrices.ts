import { compareShallow, runInAction } from 'mobx'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { pick } from '../../qel/core/pick'
import { carModel } from '../models/CarModelBean'
import { getVariantListByGroup } from '../models/CarModelBloc'
import type { SaleTerms } from '../models/SaleTerms'
import {
  BUYERS_PARTS,
  chooseModel,
  fillBookingWithPrice,
  LISTED_PARTS,
  type PriceBasis,
  priceBasisOf,
} from './fillPrice'
import type { VehicleBean } from './VehicleBean'

interface Followed {
  /** The terms whose price the car has. */
  basis: PriceBasis
  /** The car as it was left, see `keysOf`. */
  readonly left: Map<string, VehicleBean>
  /** The car that is not sold on the present terms. */
  takenOut: VehicleBean | null
}

/**
 * Keeps the cars of a sale true to its terms. What was agreed for a variant on a price list comes back with them, and a car
 * that is not sold on some terms comes back with the next that have it. Another kind of buyer pays other charges, and that
 * is all.
 */
export class AgreedPrices {
  private readonly cars = new Map<string, Followed>()

  /** Prices the cars anew after the terms have changed. Answers with what the user should know of it. */
  async refill(vehicles: readonly VehicleBean[], terms: SaleTerms | null, former: PriceBasis): Promise<string | null> {
    const basis = priceBasisOf(terms)
    const [list] = basis
    const news = new Set<string>()
    for (const [vehicle, car] of vehicles.map((each) => [each, this.follow(each, former)] as const)) {
      if (compareShallow(car.basis, basis)) continue
      const { model, variant } = vehicle
      const wanted = model ? vehicle : (car.takenOut ?? vehicle)
      const code = wanted.variant?.modelTypeCode
      const offered = code ? await getVariantListByGroup(wanted.model?.modelGroupId, terms) : []
      const price = code ? await SyncServiceDB.getLastPrice(code, list) : null
      // Meanwhile the terms may have changed once more, which prices all cars again.
      if (!compareShallow(priceBasisOf(terms), basis)) return null
      // Or the user has chosen another car, which has the price of these terms.
      const isOther = vehicle.model !== model || vehicle.variant !== variant
      if (!isOther) keep(vehicle, car)
      car.basis = basis
      if (!code || isOther) continue

      const [ofList] = keysOf(code, basis)
      const sold = car.left.get(ofList)?.variant ?? offered.find(({ value }) => value === code)?.payload
      const { totalSalesPrice } = vehicle.vehiclePricing
      runInAction(() => {
        if (!sold) {
          if (variant) car.takenOut = vehicle.copy()
          chooseModel(vehicle, null)
          return
        }
        if (wanted !== vehicle) putBack(vehicle, wanted)
        vehicle.variant = sold
        if (price) fillBookingWithPrice(vehicle, carModel({}, price), terms)
        bringPriceBack(vehicle, car)
      })
      if (vehicle.vehiclePricing.totalSalesPrice === totalSalesPrice) continue
      news.add(sold ? 'The price has changed with the terms.' : `${variant?.variant} is not sold on these terms.`)
    }
    return [...news].join(' ') || null
  }

  /** To be called before the user puts another car into a vehicle. */
  leave(vehicle: VehicleBean, terms: SaleTerms): void {
    if (isAgreed(vehicle, terms)) keep(vehicle, this.follow(vehicle, priceBasisOf(terms)))
  }

  /** Gives a variant that was chosen again what was agreed for it. */
  bringBack(vehicle: VehicleBean, terms: SaleTerms): void {
    const basis = priceBasisOf(terms)
    const car = this.follow(vehicle, basis)
    car.basis = basis
    const [ofList] = keysOf(vehicle.variant?.modelTypeCode, basis)
    const left = car.left.get(ofList)
    if (!left || !isAgreed(left, terms)) return
    Object.assign(vehicle, pick(left, ['variant', 'color']))
    bringPriceBack(vehicle, car)
    const { vehiclePricing: pricing } = vehicle
    // They went with its model. Who has taken them off has an empty list.
    if (!pricing.optionalAccessories) Object.assign(pricing, pick(left.vehiclePricing, ACCESSORIES))
  }

  private follow(vehicle: VehicleBean, basis: PriceBasis): Followed {
    const car = this.cars.get(vehicle.id) ?? { basis, left: new Map(), takenOut: null }
    this.cars.set(vehicle.id, car)
    return car
  }
}

/** Somebody has agreed to what the customer has signed for, and to a price that came with its record instead of the list. */
const isAgreed = ({ variant }: VehicleBean, { signature }: SaleTerms) =>
  variant?.sellingPrice === null || Boolean(signature)

/** A variant has a price on each list, and charges there for each kind of buyer. */
const keysOf = (code: string | null | undefined, [list, buyer]: PriceBasis) =>
  [`${list} ${code}`, `${list} ${code} ${buyer}`] as const

function keep(vehicle: VehicleBean, { left, basis }: Followed): void {
  if (!vehicle.variant) return
  const copy = vehicle.copy()
  for (const key of keysOf(vehicle.variant.modelTypeCode, basis)) left.set(key, copy)
}

/** Lays over the price of the list what was left there. */
function bringPriceBack({ variant, vehiclePricing }: VehicleBean, { left, basis }: Followed): void {
  const [ofList, ofBuyer] = keysOf(variant?.modelTypeCode, basis).map((key) => left.get(key)?.vehiclePricing)
  if (ofList) Object.assign(vehiclePricing, pick(ofList, LISTED_PARTS))
  if (ofBuyer) Object.assign(vehiclePricing, pick(ofBuyer, BUYERS_PARTS))
}

const ACCESSORIES = ['optionalAccessories', 'optionalAccessoriesAmount'] as const

/** The price is that of the terms; the accessories go with the car. */
function putBack(vehicle: VehicleBean, car: VehicleBean): void {
  Object.assign(vehicle, pick(car, ['model', 'color', 'modelTypeCode', 'exteriorColor']))
  Object.assign(vehicle.vehiclePricing, pick(car.vehiclePricing, ACCESSORIES))
}
