import { useState } from 'react'
import { getBookingCategories, getPriceType } from '../../masterdata/saleLists'
import { BookingStatus } from '../../model/BookingStatus'
import { entry } from '../../model/entry'
import { carModel } from '../../vehicles/models/CarModelBean'
import { readStoredPrice } from '../../vehicles/price/storedPrice'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { AppForm } from '../../widgets/fields/AppForm'
import layout from '../../widgets/layout.module.css'
import { BookingBean } from '../BookingBean'
import { SummaryCards } from '../summary/SummaryCards'
import { describeSteps } from './steps'

export const fullWidth = true

export function InTheForm() {
  const [booking] = useState(sampleBooking)
  return (
    <AppForm className={layout.page}>
      <SummaryCards booking={booking} steps={describeSteps(booking)} onEdit={() => undefined} />
    </AppForm>
  )
}

export function SentFleet() {
  const [booking] = useState(() =>
    Object.assign(sampleBooking(), {
      bookingType: 'FLEET',
      bookingStatus: BookingStatus.TULM_PENDING_APPROVAL,
      fleetVehicles: [sampleCar('Jasmine White', '98800.00'), sampleCar('Ruby Red', '99400.00')],
    }),
  )
  return (
    <main className={layout.page}>
      <SummaryCards booking={booking} steps={describeSteps(booking)} />
    </main>
  )
}

function sampleBooking(): BookingBean {
  return new BookingBean({
    priceType: getPriceType()[0] ?? null,
    category: getBookingCategories()[0] ?? null,
    jpjOwnerCategory: entry('1', 'Orang Awam'),
    financeType: entry('2', 'Hire Purchase'),
    registrationType: entry('1', 'Individual'),
    jpjCityCode: entry('1401', 'Kuala Lumpur'),
    salesManagerName: 'Farid Hakim',
    salesManagerId: '850303142222',
    vehicle: sampleCar('Jasmine White', '98800.00'),
  })
}

function sampleCar(color: string, sellingPrice: string): VehicleBean {
  const model = carModel({ modelGroupDesc: 'Sanjung', variant: 'Sanjung 1.3 E', modelTypeCode: 'SJ13E' })
  return Object.assign(new VehicleBean(), {
    model,
    variant: model,
    color: { id: '1', colorCode: 'W', colorDesc: color },
    vehiclePricing: readStoredPrice({ sellingPrice, insurancePremium: '2100.00', roundingAdjustment: '-0.40' }),
  })
}
