import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { atMost } from '../../forms/atMost'
import { RowList } from '../../forms/FormRows'
import { FormSection } from '../../forms/FormSection'
import { newNumber } from '../../forms/numbers'
import { isOtherIndustry } from '../../forms/others'
import { PhoneField } from '../../forms/PhoneField'
import { getCompanyIndustry, getCompanyType } from '../../masterdata/companyLists'
import { sortAlphabetically } from '../../model/sortAlphabetically'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import { renamed } from '../../widgets/fields/renamed'
import type { BookingBean } from '../BookingBean'
import { isCompanyPlaceAsked } from '../bookingTexts'
import { AddressFields } from './AddressFields'
import { StepTips } from './StepTips'

const industries = async () => sortAlphabetically(await getCompanyIndustry())
const types = async () => sortAlphabetically(await getCompanyType())

export const CompanyDetailsStep = observer(function CompanyDetailsStep({ booking }: { booking: BookingBean }) {
  const [place] = useState(() =>
    renamed(booking, {
      address: 'compAddress',
      address2: 'compAddress2',
      address3: 'compAddress3',
      postcode: 'compPostcode',
      city: 'compCity',
      state: 'compState',
      country: 'compCountry',
    }),
  )
  return (
    <>
      <StepTips />
      <FormSection>
        <AppCustomInputField
          label="Company Name"
          placeholder="Enter Company Name"
          mandatory
          allCaps
          {...atMost(50)}
          {...bind(booking, 'compName')}
        />
        <AppCustomInputField
          label="Company Registration No."
          placeholder="Enter Company Registration No."
          mandatory
          allCaps
          {...atMost(20)}
          {...bind(booking, 'compRegNo')}
        />
        <AppCustomDropdown label="Company Industry" mandatory list={industries} {...bind(booking, 'compIndustry')} />
        {isOtherIndustry(booking.compIndustry) && (
          <AppCustomInputField
            label="Company Industry (Others)"
            placeholder="Enter Company Industry"
            mandatory
            allCaps
            {...atMost(100)}
            {...bind(booking, 'compIndustryOther')}
          />
        )}
        <AppCustomDropdown label="Company Type" mandatory list={types} {...bind(booking, 'compType')} />
        <PhoneField mandatory bean={booking.compOfficeContact} label="Office Telephone" placeholder="Enter Number" />
        <Fax booking={booking} />
      </FormSection>
      <FormSection title="COMPANY ADDRESS">
        <AddressFields place={place} of="Company " isPlaceAsked={isCompanyPlaceAsked(booking)} />
      </FormSection>
    </>
  )
})

const Fax = observer(function Fax({ booking }: { booking: BookingBean }) {
  const { compFaxContact: fax } = booking
  return (
    <RowList
      noun="contact number"
      rows={fax ? [fax] : []}
      keyOf={() => 'fax'}
      isFull={fax !== null}
      onAdd={() => {
        booking.compFaxContact = newNumber('FAX')
      }}
      onRemove={() => {
        booking.compFaxContact = null
      }}
    >
      {(bean) => <PhoneField label="Fax" placeholder="Enter your fax no." mandatory bean={bean} />}
    </RowList>
  )
})
