import { compareShallow, reaction } from 'mobx'
import { AccessoryDBEnt, ColorDBEnt } from '../../db/vehicles'
import { onBusEvent } from '../../qel/core/onBusEvent'
import { bringsRowsOf } from '../../sync/bringsRowsOf'
import { CAR_TABLES } from '../models/carTables'
import type { VehicleBean } from './VehicleBean'

const TABLES = [...CAR_TABLES, AccessoryDBEnt, ColorDBEnt]

/** Has an open form read the prices of its cars: at once, when something else was chosen, and when the price list has come. */
export function followPriceList(cars: () => readonly VehicleBean[], readPrices: () => unknown): () => void {
  const stopChoices = reaction(
    () => choicesOf(cars()),
    () => readPrices(),
    { equals: compareShallow, fireImmediately: true },
  )
  const stopNews = onBusEvent((news) => {
    if (bringsRowsOf(TABLES, news)) readPrices()
  })
  return () => {
    stopChoices()
    stopNews()
  }
}

/** A car or an accessory may come from a list that was opened before the price list changed. */
function choicesOf(vehicles: readonly VehicleBean[]): unknown[] {
  return vehicles.flatMap((car) => [
    car,
    car.variant?.modelTypeCode,
    ...(car.vehiclePricing.optionalAccessories ?? []).map(({ id }) => id),
  ])
}
