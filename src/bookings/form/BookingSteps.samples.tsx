import { type ComponentType, useState } from 'react'
import { getBookingCategories, getPriceType } from '../../masterdata/saleLists'
import { AppForm } from '../../widgets/fields/AppForm'
import layout from '../../widgets/layout.module.css'
import { BookingBean } from '../BookingBean'
import { BookingDetailsStep } from './BookingDetailsStep'
import { VehicleDetailsStep } from './VehicleDetailsStep'

export const fullWidth = true
export const withData = true

export function BookingDetails() {
  return <Step Content={BookingDetailsStep} />
}

export function VehicleDetails() {
  return <Step Content={VehicleDetailsStep} />
}

function Step({ Content }: { Content: ComponentType<{ booking: BookingBean }> }) {
  const [booking] = useState(
    () =>
      new BookingBean({
        priceType: getPriceType()[0] ?? null,
        category: getBookingCategories()[0] ?? null,
      }),
  )
  return (
    <AppForm className={layout.page}>
      <Content booking={booking} />
    </AppForm>
  )
}
