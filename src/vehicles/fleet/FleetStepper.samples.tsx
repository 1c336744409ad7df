import { useState } from 'react'
import layout from '../../widgets/layout.module.css'
import { carModel } from '../models/CarModelBean'
import { VehicleBean } from '../price/VehicleBean'
import { FleetStepper } from './FleetStepper'

export const fullWidth = true

const CARS = [
  ['Cemara', 'Cemara 1.5 AV', 'Ivory White'],
  ['Sanjung', 'Sanjung 1.3 G', 'Granite Grey'],
]

export function FleetOfThree() {
  const [position, move] = useState(0)
  const [vehicles] = useState(() => [...CARS.map(carOf), new VehicleBean()])
  return (
    <div className={layout.page}>
      <div className={`${layout.card} ${layout.fields}`}>
        <FleetStepper vehicles={vehicles} position={position} onMove={move} />
      </div>
    </div>
  )
}

function carOf([modelGroupDesc = '', variant = '', colorDesc = '']: readonly string[]): VehicleBean {
  return Object.assign(new VehicleBean(), {
    model: carModel({ modelGroupDesc }),
    variant: carModel({ variant }),
    color: { id: null, colorCode: null, colorDesc },
  })
}
