import { type ComponentType, useState } from 'react'
import { getBookingCategories, getPriceType } from '../../masterdata/saleLists'
import { categoryFromString } from '../../model/BookingCategory'
import { entry } from '../../model/entry'
import { AppForm } from '../../widgets/fields/AppForm'
import layout from '../../widgets/layout.module.css'
import { BookingBean } from '../BookingBean'
import { BookingDetailsStep } from './BookingDetailsStep'
import { CompanyDetailsStep } from './CompanyDetailsStep'
import { IndividualDetailsStep } from './IndividualDetailsStep'
import { PurchaserDetailsStep } from './PurchaserDetailsStep'
import { VehicleDetailsStep } from './VehicleDetailsStep'

export const fullWidth = true
export const withData = true

export function BookingDetails() {
  return <Step Content={BookingDetailsStep} />
}

const others = entry('Others')

export function IndividualDetails() {
  return <Step Content={IndividualDetailsStep} />
}

/** With the fields that only some answers ask for. */
export function Foreigner() {
  const booking = { jpjOwnerCategory: entry('9'), salutation: others, occupation: others, age: '35' }
  return <Step Content={IndividualDetailsStep} booking={booking} />
}

export function CompanyDetails() {
  return <Step Content={CompanyDetailsStep} booking={{ compIndustry: entry('Others (Please Specify)') }} />
}

export function PurchaserDetails() {
  const booking = { category: categoryFromString('COMPANY'), purchaserSalutation: others }
  return <Step Content={PurchaserDetailsStep} booking={booking} />
}

export function VehicleDetails() {
  return <Step Content={VehicleDetailsStep} />
}

interface StepProps {
  readonly Content: ComponentType<{ booking: BookingBean }>
  readonly booking?: Partial<BookingBean>
}

function Step({ Content, booking: fields }: StepProps) {
  const [booking] = useState(
    () =>
      new BookingBean({
        priceType: getPriceType()[0] ?? null,
        category: getBookingCategories()[0] ?? null,
        ...fields,
      }),
  )
  return (
    <AppForm className={layout.page}>
      <Content booking={booking} />
    </AppForm>
  )
}
