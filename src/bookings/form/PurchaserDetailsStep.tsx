import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState } from 'react'
import { atMost } from '../../forms/atMost'
import { EmailField } from '../../forms/EmailField'
import { FormSection } from '../../forms/FormSection'
import { SalutationFields } from '../../forms/NameFields'
import { PhoneField } from '../../forms/PhoneField'
import { getOccupations } from '../../masterdata/personLists'
import { sortAlphabetically } from '../../model/sortAlphabetically'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { renamed } from '../../widgets/fields/renamed'
import type { BookingBean } from '../BookingBean'
import { isPurchaserTaxed } from '../bookingTexts'
import { ConsentSection } from './ConsentSection'
import { StepTips } from './StepTips'
import { suggestPurchaser } from './suggestPurchaser'

const designations = async () => sortAlphabetically(await getOccupations())

/** Who signs for a company, a ministry or a fleet. */
export const PurchaserDetailsStep = observer(function PurchaserDetailsStep({ booking }: { booking: BookingBean }) {
  const [addressed] = useState(() =>
    renamed(booking, { salutation: 'purchaserSalutation', salutationOther: 'purchaserSalutationOther' }),
  )
  useLayoutEffect(() => suggestPurchaser(booking), [booking])
  return (
    <>
      <StepTips />
      <FormSection>
        <SalutationFields bean={addressed} of="Purchaser ">
          <AppCustomInputField
            label="Purchaser Name"
            placeholder="Enter Purchaser Name"
            mandatory
            allCaps
            {...atMost(50)}
            {...bind(booking, 'purchaserName')}
          />
        </SalutationFields>
        <AppCustomDropdown
          label="Purchaser Designation"
          mandatory
          list={designations}
          {...bind(booking, 'purchaserDesignation')}
        />
        {isPurchaserTaxed(booking) && (
          <AppCustomInputField
            label="TIN No."
            placeholder="Enter TIN No."
            allCaps
            maxLength={14}
            {...bind(booking, 'tinNo')}
          />
        )}
        <PhoneField
          mandatory
          bean={booking.purchaserContact}
          label="Purchaser Contact"
          placeholder="Enter Contact No."
        />
        <EmailField
          label="Purchaser Email"
          placeholder="Enter Purchaser Email"
          mandatory
          {...bind(booking, 'purchaserEmail')}
        />
      </FormSection>
      <ConsentSection booking={booking} />
    </>
  )
})
