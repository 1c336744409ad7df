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
