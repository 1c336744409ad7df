import { observer } from 'mobx-react-lite'
import { getEstimatedDay, getEstimatedMonth, getPreferredExciseYear } from '../../masterdata/saleLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import type { AddVehicleType } from './AddVehicleType'
import { PriceForm } from './PriceForm'
import type { SaleTerms } from './SaleTerms'
import type { VehicleBean } from './VehicleBean'
import { VehicleChoice } from './VehicleChoice'
import styles from './VehiclePicker.module.css'

interface VehiclePickerProps {
  /** Takes every change at once. */
  readonly vehicle: VehicleBean
  readonly type: AddVehicleType
  /** The booking that the car is for: models and prices are those of its terms. */
  readonly terms?: SaleTerms | null
}

/** The form of one car: which it is and, unless somebody is merely interested in it, what it costs. */
export const VehiclePicker = observer(function VehiclePicker({ vehicle, type, terms = null }: VehiclePickerProps) {
  return (
    <>
      <VehicleChoice vehicle={vehicle} terms={terms} />
      {type === 'BOOKING' && <Delivery vehicle={vehicle} />}
      {type !== 'CONTACT_INTEREST' && <PriceForm vehicle={vehicle} type={type} />}
    </>
  )
})

/** When the customer would like the car. */
function Delivery({ vehicle }: { vehicle: VehicleBean }) {
  return (
    <section className={`${layout.card} ${layout.fields}`}>
      <div className={`${layout.pair} ${styles.delivery}`}>
        <AppCustomDropdown
          label="Estimated Delivery Date"
          placeholder="Select Month"
          mandatory
          list={getEstimatedMonth}
          {...bind(vehicle, 'estimatedDeliveryMonth')}
        />
        <AppCustomDropdown
          label="Estimated Delivery Day"
          placeholder="Select Day"
          hideLabel
          mandatory
          list={getEstimatedDay}
          {...bind(vehicle, 'estimatedDeliveryDay')}
        />
      </div>
      <AppCustomDropdown
        label="Preferred Excise Year"
        mandatory
        list={getPreferredExciseYear}
        {...bind(vehicle, 'exciseYear')}
      />
    </section>
  )
}
