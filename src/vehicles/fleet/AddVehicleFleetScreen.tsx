import { useState } from 'react'
import { useSafekeeping } from '../../qel/ui/putInSafety'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { toastFault } from '../../widgets/dialogs/toast'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AppForm } from '../../widgets/fields/AppForm'
import { useForm } from '../../widgets/fields/useForm'
import layout from '../../widgets/layout.module.css'
import { useTodaysPrices } from '../price/useTodaysPrices'
import { VehicleBean } from '../price/VehicleBean'
import { VehiclePicker } from '../price/VehiclePicker'
import styles from './AddVehicleFleetScreen.module.css'
import { faultOfVehicle } from './faultOfVehicle'

/** The form of one car of a fleet. It works on a copy: only "Add to Fleet" hands the changes over. */
export function AddVehicleFleetScreen({ vehicle: given, type, terms = null, onKeep }: Screens['AddVehicleFleet']) {
  const [vehicle] = useState(() => given?.copy() ?? new VehicleBean())
  const check = useForm(vehicle)
  // The price of a booking may be agreed: its form follows the price list for all of its cars.
  useTodaysPrices(() => (type === 'QUOTATION' ? [vehicle] : []))
  useSafekeeping(async () => {
    if (vehicle.model) onKeep?.(vehicle)
  })

  const save = () => {
    const isFilled = check.validate()
    const fault = faultOfVehicle(vehicle, type, terms)
    if (fault) toastFault(fault)
    else if (isFilled) QELNavigator.popWithResult(vehicle)
  }

  return (
    <QELScreen screenCode="AddVehicleFleetQuotation" overlayStyle={overlay}>
      <header className={styles.bar}>
        <h1 className={styles.title}>Adding Vehicle</h1>
        <QELButton className={styles.close} scaleFactor={0.4} onPress={() => QELNavigator.back()}>
          X Close
        </QELButton>
      </header>
      <AppForm check={check} className={layout.page}>
        <VehiclePicker vehicle={vehicle} type={type} terms={terms} />
      </AppForm>
      <AppBottomNavigationBarSingleButton label="Add to Fleet" onPress={save} />
    </QELScreen>
  )
}
