import { ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { type DataResult, succeeded } from '../../qel/core/DataResult'
import { syncAllMasterData } from '../../sync/masterDataSync'
import { whileOpening } from '../../sync/synchronise'
import { wasFilled } from '../../sync/wasFilled'

/** What the cars that are sold, and their prices, are read from. */
export const CAR_TABLES = [ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt]

/** Brings the cars to a device that never got them. Home has all others brought up to date whenever the user comes back. */
export async function fetchMissingCars(): Promise<DataResult> {
  return wasFilled(...CAR_TABLES) ? succeeded() : whileOpening(syncAllMasterData)
}

const askedFor = new WeakSet<object>()
let asking: Promise<DataResult> | null = null

/** Has a car brought that the device does not know: once, since the server may not tell of old ones any more. */
export async function fetchUnknownCar(vehicle: object): Promise<void> {
  if (!askedFor.has(vehicle)) {
    askedFor.add(vehicle)
    asking ??= syncAllMasterData().finally(() => {
      asking = null
    })
  }
  const answer = await asking
  if (answer?.success === false) askedFor.delete(vehicle)
}
