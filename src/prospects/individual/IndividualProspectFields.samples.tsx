import { useState } from 'react'
import { newNumber } from '../../forms/numbers'
import { getNoSelection, getYesSelection } from '../../masterdata/surveyLists'
import { entry } from '../../model/entry'
import { AppForm } from '../../widgets/fields/AppForm'
import layout from '../../widgets/layout.module.css'
import { IndividualProspectBean } from './IndividualProspectBean'
import { IndividualProspectFields } from './IndividualProspectFields'

export const fullWidth = true
export const withData = true

/** With the fields that only some answers ask for. */
export function Talkative() {
  const [bean] = useState(
    () =>
      new IndividualProspectBean({
        salutation: entry('Others'),
        otherContacts: [newNumber('OFFICE')],
        currentlyDriving: getYesSelection(),
        currentVehicleBrand: entry('Nagamori'),
        hasPurchasedBefore: getYesSelection(),
        testDrivePref: getNoSelection(),
      }),
  )
  return (
    <AppForm className={layout.page}>
      <IndividualProspectFields bean={bean} />
    </AppForm>
  )
}
