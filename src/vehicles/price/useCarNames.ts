import { useEffect, useEffectEvent, useState } from 'react'
import { useSynced } from '../../sync/useSynced'
import { CAR_TABLES, fetchUnknownCar } from '../models/carTables'
import { modelPicture } from '../models/modelPicture'
import { getVehicle, getVehicleCodes } from './getVehicle'
import type { VehicleBean } from './VehicleBean'

interface CarNames {
  /** The address of the model's picture; null for a car without a known model. */
  readonly picture: string | null
  readonly model: string | null
  readonly variant: string | null
  readonly color: string | null
}

/**
 * What a car is called. One that a record names and the device does not know, such as a new model, is asked for; until it
 * comes, or for ever, it has the texts that are stored with it.
 */
export function useCarNames(vehicle: VehicleBean): CarNames {
  const { variant, modelTypeCode, exteriorColor } = vehicle
  const unknown = variant ? null : modelTypeCode
  const [found, setFound] = useState<VehicleBean | null>(null)
  const look = async () => {
    if (unknown) setFound(await getVehicle({ modelTypeCode, exteriorColor, isBooked: true }))
  }
  useSynced(CAR_TABLES, look)
  const lookAgain = useEffectEvent(look)
  useEffect(() => {
    // Also after an answer that brings nothing: another one may have brought it since the record was read.
    if (unknown) fetchUnknownCar(vehicle).then(() => lookAgain())
  }, [vehicle, unknown])
  return namesOf(found?.variant && found.modelTypeCode === unknown ? found : vehicle)
}

function namesOf(vehicle: VehicleBean): CarNames {
  const { model, variant, color, modelName } = vehicle
  const codes = getVehicleCodes(vehicle)
  return {
    picture: model && modelPicture(model.modelGroupImage),
    model: model?.modelGroupDesc || (codes.modelTypeCode && modelName),
    variant: variant?.variant || codes.modelTypeCode,
    color: color?.colorDesc || codes.exteriorColor,
  }
}
