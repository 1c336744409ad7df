import { useState } from 'react'
import type { VehicleBean } from '../price/VehicleBean'

/** Which car of a fleet is shown, counted from 0, and how to go to another. Others may take cars out meanwhile. */
export function usePosition(vehicles: readonly VehicleBean[]): [position: number, move: (to: number) => void] {
  const [position, move] = useState(0)
  return [Math.max(Math.min(position, vehicles.length - 1), 0), move]
}
