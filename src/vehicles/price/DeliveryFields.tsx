import { getEstimatedDay, getEstimatedMonth, getPreferredExciseYear } from '../../masterdata/saleLists'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import styles from './DeliveryFields.module.css'

interface Delivery {
  estimatedDeliveryMonth: AppDropdownSelectionBean | null
  estimatedDeliveryDay: AppDropdownSelectionBean | null
  exciseYear: AppDropdownSelectionBean | null
}

/** When the customer would like a car. */
export function DeliveryFields({ delivery }: { delivery: Delivery }) {
  return (
    <>
      <div className={`${layout.pair} ${styles.delivery}`}>
        <AppCustomDropdown
          label="Estimated Delivery Date"
          placeholder="Select Month"
          mandatory
          list={getEstimatedMonth}
          {...bind(delivery, 'estimatedDeliveryMonth')}
        />
        <AppCustomDropdown
          label="Estimated Delivery Day"
          placeholder="Select Day"
          hideLabel
          mandatory
          list={getEstimatedDay}
          {...bind(delivery, 'estimatedDeliveryDay')}
        />
      </div>
      <AppCustomDropdown
        label="Preferred Excise Year"
        mandatory
        list={getPreferredExciseYear}
        {...bind(delivery, 'exciseYear')}
      />
    </>
  )
}
