import { observer } from 'mobx-react-lite'
import { useContext } from 'react'
import { AppFormContext } from '../../widgets/fields/AppFormCheck'
import layout from '../../widgets/layout.module.css'
import type { SaleTerms } from '../models/SaleTerms'
import type { AddVehicleType } from './AddVehicleType'
import { DeliveryFields } from './DeliveryFields'
import { isKnownByCode } from './getVehicle'
import { mayBook } from './mayBook'
import { NotAllowed } from './NotAllowed'
import { PriceForm } from './PriceForm'
import type { VehicleBean } from './VehicleBean'
import { VehicleChoice } from './VehicleChoice'

interface VehiclePickerProps {
  /** Takes every change at once. */
  readonly vehicle: VehicleBean
  readonly type: AddVehicleType
  /** The sale that the car is for: models and prices are those of its terms. */
  readonly terms?: SaleTerms | null
}

/** The form of one car: which it is and, unless somebody is merely interested in it, what it costs. */
export const VehiclePicker = observer(function VehiclePicker({ vehicle, type, terms = null }: VehiclePickerProps) {
  const check = useContext(AppFormContext)
  return (
    <>
      <AppFormContext value={isKnownByCode(vehicle, type) ? null : check}>
        <VehicleChoice vehicle={vehicle} terms={terms} />
      </AppFormContext>
      {type === 'BOOKING' && !mayBook(vehicle.model, terms) && <NotAllowed />}
      {type === 'BOOKING' && (
        <section className={`${layout.card} ${layout.fields}`}>
          <DeliveryFields delivery={vehicle} />
        </section>
      )}
      {type !== 'CONTACT_INTEREST' && <PriceForm vehicle={vehicle} type={type} isFleetCar />}
    </>
  )
})
