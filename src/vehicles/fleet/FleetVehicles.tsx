import { CirclePlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { getMaxNumOfCarsPerFleet } from '../../masterdata/saleLists'
import { putInSafety } from '../../qel/ui/putInSafety'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { leadTo } from '../../qel/ui/useKeptFocus'
import { toastFault } from '../../widgets/dialogs/toast'
import { useFormField } from '../../widgets/fields/AppFormCheck'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import type { SaleTerms } from '../models/SaleTerms'
import type { AddVehicleType } from '../price/AddVehicleType'
import type { VehicleBean } from '../price/VehicleBean'
import { FleetVehicleItem } from './FleetVehicleItem'
import styles from './FleetVehicles.module.css'
import { faultOfVehicle } from './faultOfVehicle'

interface FleetVehiclesProps {
  /** The list of the record that the cars belong to. It is changed in place. */
  readonly vehicles: VehicleBean[]
  readonly type: AddVehicleType
  readonly terms?: SaleTerms | null
  /** Hears of each car that was added or changed, and of what stood there before. */
  readonly onEntered?: (vehicle: VehicleBean, former?: VehicleBean) => void
}

const keys = new WeakMap<VehicleBean, number>()
let lastKey = 0

/** Equal cars are told apart by their records. */
function keyOf(vehicle: VehicleBean): number {
  const key = keys.get(vehicle) ?? ++lastKey
  keys.set(vehicle, key)
  return key
}

/** Several cars in one record: each a card that opens its form, and the button that adds another. */
export const FleetVehicles = observer(function FleetVehicles(props: FleetVehiclesProps) {
  const { vehicles, type, terms = null, onEntered } = props
  const adder = useRef<HTMLButtonElement>(null)
  useFormField(vehicles.length > 0, adder) // who has added none is led here
  const add = async () => {
    const most = await getMaxNumOfCarsPerFleet()
    if (vehicles.length >= most) return toastFault(`The maximum number of cars allowed per fleet booking is ${most}.`)
    await enter()
  }
  /**
   * While its form is open, a car of a booking stands in the list as soon as it may get lost: so it is kept with the others.
   * Of other records no draft is kept, and interests are saved as soon as the list has them.
   */
  const enter = async (vehicle?: VehicleBean) => {
    let listed = vehicle
    const put = (car?: VehicleBean) => {
      const at = listed ? vehicles.indexOf(listed) : vehicles.length
      if (at >= 0) vehicles.splice(at, 1, ...(car ? [car] : []))
      listed = car
    }
    const onKeep = type === 'BOOKING' ? put : undefined
    const entered = await QELNavigator.pushForResult('AddVehicleFleet', { vehicle, type, terms, onKeep })
    if (entered) onEntered?.(entered, vehicle)
    put(entered ?? vehicle)
    putInSafety() // a car that was given up leaves the draft, too
  }
  const remove = (vehicle: VehicleBean) => {
    const at = vehicles.indexOf(vehicle)
    if (at >= 0) vehicles.splice(at, 1)
    leadTo(adder.current)
    putInSafety()
  }
  return (
    <>
      <QELButton ref={adder} className={styles.add} scaleFactor={0.4} onPress={add}>
        <CirclePlus size={30} />
        <span className={styles.text}>Add Vehicle</span>
        <span className={styles.count}>
          {vehicles.length} {type === 'CONTACT_INTEREST' ? 'interest(s)' : 'vehicle(s)'} added
        </span>
      </QELButton>
      {vehicles.length === 0 ? (
        <AppEmptyPlaceholder text={'No Vehicles added yet.\nPress + Add Vehicle to add to the fleet.'} />
      ) : (
        <>
          <ul className={styles.cars} aria-label="Vehicles">
            {vehicles.map((vehicle) => (
              <FleetVehicleItem
                key={keyOf(vehicle)}
                vehicle={vehicle}
                fault={faultOfVehicle(vehicle, type, terms)}
                onEdit={() => enter(vehicle)}
                onRemove={() => remove(vehicle)}
              />
            ))}
          </ul>
          <p className={styles.note}>Slide left on card to remove vehicle from list</p>
        </>
      )}
    </>
  )
})
