import { useState } from 'react'
import type { Screens } from '../../screens'
import { faultOfVehicle } from '../../vehicles/fleet/faultOfVehicle'
import { useTodaysPrices } from '../../vehicles/price/useTodaysPrices'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppForm } from '../../widgets/fields/AppForm'
import { useForm } from '../../widgets/fields/useForm'
import layout from '../../widgets/layout.module.css'
import { QuotationBean } from '../QuotationBean'
import { sendQuotation } from '../submitQuotation'
import { NewQuotationForm } from './NewQuotationForm'

/** Where a contact gets a price for one car or a fleet. A quotation that is changed here stays as it is until it is sent. */
export function NewQuotationScreen({ contact, quotation: stored }: Screens['NewQuotation']) {
  const [quotation] = useState(() => stored?.copy() ?? new QuotationBean(contact))
  const check = useForm(quotation)
  const told = useTodaysPrices(() => quotation.cars)

  const send = async () => {
    const isFilled = check.validate()
    const fault = faultOf(quotation) ?? (isFilled ? null : 'Please fill in all required details')
    if (fault) return toastFault(fault)
    await finishScreen(() => sendQuotation(quotation, stored !== undefined, () => told.current), 'Quotation submitted')
  }

  return (
    <AppScreen screenCode="NewQuotation" title="Add New Quotation">
      <AppForm check={check} className={layout.page}>
        <NewQuotationForm quotation={quotation} isStored={stored !== undefined} />
      </AppForm>
      <AppBottomNavigationBarSingleButton label="Send" onPress={send} />
    </AppScreen>
  )
}

function faultOf({ contact, quotationType, fleetVehicles }: QuotationBean): string | null {
  if (!contact) return 'Please select a contact'
  if (quotationType === 'NORMAL') return null
  if (fleetVehicles.length === 0) return 'Please add at least one vehicle'
  return fleetVehicles.map((vehicle) => faultOfVehicle(vehicle, 'QUOTATION', null)).find(Boolean) ?? null
}
