import { Contact } from 'lucide-react'
import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useLayoutEffect } from 'react'
import { atMost } from '../../forms/atMost'
import { EmailField } from '../../forms/EmailField'
import { FormSection } from '../../forms/FormSection'
import { FurtherNumbers } from '../../forms/FurtherNumbers'
import { NameFields } from '../../forms/NameFields'
import { OriginFields } from '../../forms/OriginFields'
import { isOthers } from '../../forms/others'
import { PhoneField } from '../../forms/PhoneField'
import { getIncomeRange, getMaritalStatus, getOccupations } from '../../masterdata/personLists'
import { stringToDate } from '../../qel/core/QELDTUtil'
import { AppCustomDatePicker } from '../../widgets/fields/AppCustomDatePicker'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppCustomSelectionInputField } from '../../widgets/fields/AppCustomSelectionInputField'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import { selectClient } from '../begin/selectClient'
import { enterBirthDate, getGenderOfBuyer, isForeigner } from '../identity'
import { AddressFields } from './AddressFields'
import { ConsentSection } from './ConsentSection'
import { IdentityFields } from './IdentityFields'
import styles from './IndividualDetailsStep.module.css'
import { StepTips } from './StepTips'
import { followCustomer } from './suggestPurchaser'

interface StepProps {
  readonly booking: BookingBean
}

/** Who buys the car. */
export const IndividualDetailsStep = observer(function IndividualDetailsStep({ booking }: StepProps) {
  const { leadId } = booking // who takes another customer's place may be the purchaser where the former was not
  useLayoutEffect(() => followCustomer(booking), [booking, leadId])
  return (
    <>
      <StepTips />
      <FormSection>
        <IdentityFields booking={booking} />
        <AppCustomSelectionInputField
          label="Calling Name"
          placeholder="Tap to select contact"
          suffix={Contact}
          select={() => selectClient(booking)}
          value={booking.selectedContact}
          text={() => booking.callingName}
          onTextChange={(name) => {
            booking.callingName = name
          }}
          allCaps
          {...atMost(35)}
        />
        <BirthDate booking={booking} />
        <NameFields
          bean={booking}
          label="Salutations"
          placeholder="Enter First Name"
          gender={() => computed(() => getGenderOfBuyer(booking)).get()} // the same for most keys
        />
        <TaxNumber booking={booking} />
        <PhoneField mandatory bean={booking.mobileContact} label="Mobile" placeholder="Enter Number" />
        <FurtherNumbers numbers={booking.otherContacts} />
        <EmailField label="Email Address" placeholder="Enter your email" mandatory {...bind(booking, 'email')} />
        <Origin booking={booking} />
      </FormSection>
      <FormSection title="ADDRESS">
        <AddressFields place={booking} />
      </FormSection>
      <FormSection>
        <AppCustomDropdown label="Occupation" mandatory list={getOccupations} {...bind(booking, 'occupation')} />
        {isOthers(booking.occupation) && (
          <AppCustomInputField
            label="Occupation (Others)"
            placeholder="Enter Occupation"
            mandatory
            {...atMost(100)}
            {...bind(booking, 'occupationOther')}
          />
        )}
        <AppCustomDropdown label="Monthly Income" mandatory list={getIncomeRange} {...bind(booking, 'monthlyIncome')} />
      </FormSection>
      {/* Of a fleet the purchaser gives it. */}
      {!booking.isFleet && <ConsentSection booking={booking} />}
    </>
  )
})

const BirthDate = observer(function BirthDate({ booking }: StepProps) {
  return (
    <div className={`${layout.pair} ${styles.birth}`}>
      <AppCustomDatePicker
        value={() => booking.dateOfBirth}
        onChange={(date) => {
          const birth = stringToDate(date)
          if (birth) enterBirthDate(booking, birth)
        }}
      />
      <output className={styles.age}>{booking.age && `${booking.age} years old`}</output>
    </div>
  )
})

/** Customers from abroad must have a tax number. */
const TaxNumber = observer(function TaxNumber({ booking }: StepProps) {
  const isRequired = isForeigner(booking)
  return (
    <div className={layout.pair}>
      <AppCustomInputField
        label="Last Name"
        placeholder="Enter Last Name"
        allCaps
        {...atMost(35)}
        {...bind(booking, 'lastName')}
      />
      <AppCustomInputField
        label="TIN No."
        placeholder="Enter TIN No."
        allCaps
        maxLength={14}
        mandatory={isRequired}
        {...bind(booking, 'tinNo')}
      />
    </div>
  )
})

const Origin = observer(function Origin({ booking }: StepProps) {
  return (
    <>
      <div className={layout.pair}>
        <AppCustomDropdown
          label="Marital Status"
          placeholder="Select"
          mandatory
          list={getMaritalStatus}
          {...bind(booking, 'maritalStatus')}
        />
        <AppCustomInputField
          label="Nationality"
          isEnabled={false}
          value={() => booking.nationality}
          onChange={() => undefined}
        />
      </div>
      <OriginFields bean={booking} />
    </>
  )
})
