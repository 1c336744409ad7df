import { SyncServiceDB } from '../../db/SyncServiceDB'
import { colorBeanFromDB } from '../models/CarColorBean'
import { modelOf, variantOf } from '../models/CarModelBean'
import { getPriceListCode } from '../models/getPriceListCode'
import type { AddVehicleType } from './AddVehicleType'
import { VehicleBean } from './VehicleBean'

interface StoredVehicle {
  readonly modelTypeCode: string | null
  readonly exteriorColor: string | null
  /** A booking keeps the price that was agreed. */
  readonly isBooked?: boolean
}

/**
 * The car that a record names by the codes of its variant and colour, also when they are no longer offered.
 * Unless it is booked, it comes with today's usual price.
 */
export async function getVehicle({ modelTypeCode, exteriorColor, isBooked }: StoredVehicle): Promise<VehicleBean> {
  const vehicle = Object.assign(new VehicleBean(), { modelTypeCode, exteriorColor })
  const type = await SyncServiceDB.getModelTypeByCode(modelTypeCode)
  const group = type && (await SyncServiceDB.getModelGroupById(type.modelGroupId))
  if (!group) return vehicle
  const price = isBooked ? null : await SyncServiceDB.getPrice(modelTypeCode, getPriceListCode())
  const color = await SyncServiceDB.getColorByCode(modelTypeCode, exteriorColor)
  const unlisted = exteriorColor ? { id: null, colorCode: exteriorColor, colorDesc: exteriorColor } : null
  return Object.assign(vehicle, {
    model: modelOf(group, type.evStatus),
    variant: variantOf(group, type, price),
    color: color ? colorBeanFromDB(color) : unlisted,
  })
}

/** What a record keeps of a car. One that the device does not know keeps the codes that it came with. */
export function getVehicleCodes({ variant, color, modelTypeCode, exteriorColor }: VehicleBean) {
  if (!variant) return { modelTypeCode, exteriorColor }
  return { modelTypeCode: variant.modelTypeCode, exteriorColor: color?.colorCode ?? null }
}

/** A car that was quoted can be quoted again, also when the device does not know it by now. */
export function isKnownByCode({ model, modelTypeCode }: VehicleBean, type: AddVehicleType): boolean {
  return type === 'QUOTATION' && !model && Boolean(modelTypeCode)
}
