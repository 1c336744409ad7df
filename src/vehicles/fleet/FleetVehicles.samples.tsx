import { observable } from 'mobx'
import { useState } from 'react'
import layout from '../../widgets/layout.module.css'
import type { AddVehicleType } from '../price/AddVehicleType'
import type { VehicleBean } from '../price/VehicleBean'
import { FleetVehicles } from './FleetVehicles'

export const fullWidth = true
export const withData = true

export function Interests() {
  return <Fleet type="CONTACT_INTEREST" />
}

export function Quotation() {
  return <Fleet type="QUOTATION" />
}

export function Booking() {
  return <Fleet type="BOOKING" />
}

function Fleet({ type }: { type: AddVehicleType }) {
  const [vehicles] = useState(() => observable<VehicleBean>([]))
  return (
    <div className={layout.page}>
      <FleetVehicles vehicles={vehicles} type={type} />
    </div>
  )
}
