import { useState } from 'react'
import type { DataResult } from '../../qel/core/DataResult'
import type { Screens } from '../../screens'
import { getVehicleCodes } from '../../vehicles/price/getVehicle'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { carryOut, showRefusalOfNew, toastFault, toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { AppForm } from '../../widgets/fields/AppForm'
import { useForm } from '../../widgets/fields/useForm'
import layout from '../../widgets/layout.module.css'
import { isRecognised, submitQuotation } from '../changeQuotation'
import { QuotationBean } from '../QuotationBean'
import { NewQuotationForm } from './NewQuotationForm'

/** Where a contact gets a price for one car or a fleet. A quotation that is changed here stays as it is until it is sent. */
export function NewQuotationScreen({ contact, quotation: stored }: Screens['NewQuotation']) {
  const [quotation] = useState(() => stored?.copy() ?? new QuotationBean(contact))
  const check = useForm(quotation)

  const send = async () => {
    const isFilled = check.validate()
    const fault = faultOf(quotation)
    if (fault) return toastFault(fault)
    if (!isFilled) return
    const isStored = stored !== undefined
    const refuse = (result: DataResult<unknown>) =>
      isRecognised(quotation, isStored) ? toastRefusal(result) : showRefusalOfNew('quotation', result, toastRefusal)
    await finishScreen(() => carryOut(() => submitQuotation(quotation, isStored), refuse), 'Quotation submitted')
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

function faultOf({ contact, quotationType, vehicle, fleetVehicles }: QuotationBean): string | null {
  if (!contact) return 'Please select a contact'
  if (quotationType === 'FLEET') return fleetVehicles.length > 0 ? null : 'Please add at least one vehicle'
  return getVehicleCodes(vehicle).modelTypeCode ? null : 'Please fill in all required details'
}
