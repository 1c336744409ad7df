import { useState } from 'react'
import layout from '../../widgets/layout.module.css'
import type { AddVehicleType } from './AddVehicleType'
import { PriceSheet } from './PriceSheet'
import { readStoredPrice } from './storedPrice'
import { VehicleBean } from './VehicleBean'
import { VehiclePicker } from './VehiclePicker'

export const fullWidth = true
export const withData = true

export function Interest() {
  return <Form type="CONTACT_INTEREST" />
}

export function Quotation() {
  return <Form type="QUOTATION" />
}

export function Booking() {
  return <Form type="BOOKING" />
}

export function BookedPrice() {
  const [vehicle] = useState(() => {
    const booked = new VehicleBean()
    booked.vehiclePricing = readStoredPrice({ sellingPrice: '98800.00', insurancePremium: '2100.00', ncd: '25.0' })
    return booked
  })
  return (
    <div className={layout.page}>
      <PriceSheet className={layout.card} vehicle={vehicle} type="BOOKING" />
    </div>
  )
}

function Form({ type }: { type: AddVehicleType }) {
  const [vehicle] = useState(() => new VehicleBean())
  return (
    <div className={layout.page}>
      <VehiclePicker vehicle={vehicle} type={type} />
    </div>
  )
}
