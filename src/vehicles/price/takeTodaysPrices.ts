import { runInAction } from 'mobx'
import { toCents } from '../../qel/core/QELMoneyUtil'
import { hadRows } from '../../sync/wasFilled'
import { byItself } from '../../widgets/fields/onUserChange'
import { getAccessoriesList } from '../models/accessoryLists'
import type { CarColorBean } from '../models/CarColorBean'
import { getColorsListByModelType } from '../models/CarModelBloc'
import { CAR_TABLES } from '../models/carTables'
import { getOfferedModels, type OfferedModel } from '../models/getOfferedModels'
import { getPriceListCode } from '../models/getPriceListCode'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'
import type { SaleTerms } from '../models/SaleTerms'
import { chooseModel, updateBookingPrice } from './fillPrice'
import { getVehicle } from './getVehicle'
import type { VehicleBean } from './VehicleBean'

export const NEW_PRICE = 'The price list has changed. Please look at the price again.'

/**
 * Brings the cars of a sale that nobody has agreed to yet up to the price list that the device has by now: the selling price,
 * the tax, the insurance and the accessories. Whatever else was entered stays. A car that is no longer sold is taken out; a
 * withdrawn colour still shows, but another must be chosen if there is one. Answers with what the user should know.
 *
 * `isOpen` says whether the sale is still open once the tables are read: the customer may have signed meanwhile.
 */
export async function takeTodaysPrices(
  vehicles: readonly VehicleBean[],
  terms: SaleTerms | null,
  isOpen: () => boolean = () => true,
): Promise<string | null> {
  await Promise.all(vehicles.map(recognise))
  const chosen = vehicles.filter(({ variant }) => variant !== null)
  if (chosen.length === 0) return null
  const list = getPriceListCode(terms)
  const models = await getOfferedModels(list)
  // A list that has not come yet takes no car away.
  if (models.length === 0 && !hadRows(...CAR_TABLES)) return null
  const cars = await Promise.all(chosen.map((vehicle) => readToday(vehicle, models)))
  if (getPriceListCode(terms) !== list || !isOpen()) return null
  const news: string[] = []
  byItself(() => runInAction(() => news.push(...cars.flatMap(update))))
  return [...new Set(news)].join(' ') || null
}

/** A car that the device did not know when its record was read may have come since. */
async function recognise(vehicle: VehicleBean): Promise<void> {
  const { modelTypeCode, exteriorColor, vehiclePricing: pricing } = vehicle
  if (vehicle.variant || !modelTypeCode) return
  const { model, variant, color } = await getVehicle({ modelTypeCode, exteriorColor })
  if (!variant || vehicle.variant || vehicle.modelTypeCode !== modelTypeCode) return
  byItself(() =>
    runInAction(() => {
      Object.assign(vehicle, { model, variant, color })
      // The record of a quotation has none.
      if (!toCents(pricing.sumInsured) && variant.sumInsured) pricing.sumInsured = variant.sumInsured
    }),
  )
}

type Today = Awaited<ReturnType<typeof readToday>>

async function readToday(vehicle: VehicleBean, models: readonly OfferedModel[]) {
  const { model, variant } = vehicle
  const code = variant?.modelTypeCode
  const [colors, accessories] = await Promise.all([
    getColorsListByModelType(code),
    getAccessoriesList(model?.modelGroupId ?? null),
  ])
  const offered = models.flatMap(({ variants }) => variants).find(({ modelTypeCode }) => modelTypeCode === code)
  return { vehicle, variant, offered, colors: colors.flatMap(({ payload }) => payload ?? []), accessories }
}

function update({ vehicle, variant, offered, colors, accessories }: Today): string[] {
  if (!variant || vehicle.variant !== variant) return [] // the user has chosen another one meanwhile
  if (!offered) {
    chooseModel(vehicle, null)
    return [`${variant.variant} is no longer sold. Please choose another car.`]
  }
  const { vehiclePricing: pricing } = vehicle
  const { totalSalesPrice } = pricing
  updateBookingPrice(vehicle, offered)
  const news = [...updateAccessories(vehicle, accessories), ...updateColor(vehicle, colors)]
  if (pricing.totalSalesPrice === totalSalesPrice) return news
  return [...news, NEW_PRICE]
}

function updateAccessories({ vehiclePricing: pricing }: VehicleBean, offered: OptionalAccessoriesBean[]): string[] {
  const chosen = pricing.optionalAccessories ?? []
  if (chosen.length === 0) return []
  const todays = chosen.map((accessory) => offered.find(({ id }) => id === accessory.id))
  pricing.optionalAccessories = todays.flatMap((accessory) => accessory ?? [])
  const gone = chosen.filter((_, index) => !todays[index])
  return gone.map(({ description }) => `${description} is no longer available.`)
}

/** It is told once, however often the tables come anew. A car that comes in no colour any more is sold without one. */
function updateColor(vehicle: VehicleBean, offered: CarColorBean[]): string[] {
  const { variant, color } = vehicle
  if (!color) return []
  const isWithdrawn = offered.every(({ colorCode }) => colorCode !== color.colorCode)
  if (offered.length === 0) vehicle.color = null
  else if (isWithdrawn !== Boolean(color.isWithdrawn)) vehicle.color = { ...color, isWithdrawn }
  if (!isWithdrawn || color.isWithdrawn) return []
  const news = `${variant?.variant} is no longer available in ${color.colorDesc}.`
  return [vehicle.color ? `${news} Please choose another color.` : news]
}
