import { type LeadInterest, LeadInterestEnt } from '../../api/leadHistory'
import type { LeadInterestDB } from '../../db/contacts'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { DataResult } from '../../qel/core/DataResult'
import { SyncBloc } from '../../sync/SyncBloc'
import { carModel } from '../../vehicles/models/CarModelBean'
import { getPriceListCode } from '../../vehicles/models/getPriceListCode'
import { fillBookingWithPrice } from '../../vehicles/price/fillPrice'
import { getVehicle } from '../../vehicles/price/getVehicle'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'

/** The cars that interest a contact, the first one first. One that the device doesn't know is left out, and stays stored. */
export async function getLeadInterestFromDB(leadId: string): Promise<VehicleBean[]> {
  const rows = await readRows(SyncServiceDB.getLeadInterestByLeadId(leadId))
  const shown = rows.filter(({ status }) => status !== '0')
  shown.sort((one, other) => Number(one.createdDate) - Number(other.createdDate))
  const vehicles = await Promise.all(shown.map(readVehicle))
  return vehicles.filter(({ variant }) => variant)
}

async function readVehicle({ leadInterestId, priceId, colorCode }: LeadInterestDB): Promise<VehicleBean> {
  const price = await SyncServiceDB.getPriceByPriceId(priceId)
  const vehicle = await getVehicle({ modelTypeCode: price?.modelTypeCode ?? null, exteriorColor: colorCode })
  const { variant } = vehicle
  // What is not sold any more costs what it did then.
  fillBookingWithPrice(vehicle, variant?.sellingPrice ? variant : carModel({}, price), null)
  return Object.assign(vehicle, { id: leadInterestId })
}

/** Sends the interests that are new or changed, and those that are no more. */
export async function submitLeadInterest(
  leadId: string,
  changed: readonly VehicleBean[],
  removed: readonly string[],
): Promise<DataResult> {
  const rows = await readRows(SyncServiceDB.getLeadInterestByLeadId(leadId))
  const now = new Date()
  const overStored = (id: string, change: Partial<LeadInterest>) => {
    const stored = rows.find(({ leadInterestId }) => leadInterestId === id)
    const times = { createdDate: stored?.createdDate ?? now, modifiedDate: now, syncDate: now }
    return LeadInterestEnt.newInstance({ leadInterestId: id, leadId, ...stored, ...change, ...times })
  }
  const changes = changed.map(async ({ id, variant, color }) => {
    const price = await SyncServiceDB.getPrice(variant?.modelTypeCode ?? null, getPriceListCode())
    // A withdrawn car may have lost its price, and is still known by the stored one.
    return overStored(id, { ...(price && { priceId: price.priceId }), colorCode: color?.colorCode ?? '', status: '1' })
  })
  const removals = removed.map((id) => overStored(id, { status: '0' }))
  return SyncBloc.syncLeadInterests({ newInterests: [...(await Promise.all(changes)), ...removals] })
}
