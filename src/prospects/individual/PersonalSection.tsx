import { EmailField } from '../../forms/EmailField'
import { FormSection } from '../../forms/FormSection'
import { FurtherNumbers } from '../../forms/FurtherNumbers'
import { NameFields } from '../../forms/NameFields'
import { OriginFields } from '../../forms/OriginFields'
import { PhoneField } from '../../forms/PhoneField'
import { getMaritalStatus } from '../../masterdata/personLists'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import { CheckingDropdown } from './CheckingDropdown'
import type { IndividualProspectBean } from './IndividualProspectBean'

export function PersonalSection({ bean }: { bean: IndividualProspectBean }) {
  return (
    <FormSection>
      <NameFields bean={bean} />
      <div className={layout.pair}>
        <AppCustomInputField
          label="Last Name"
          placeholder="Enter your last name"
          allCaps
          maxLength={35}
          {...bind(bean, 'lastName')}
        />
        <AppCustomInputField
          label="TIN No."
          placeholder="Enter TIN No."
          allCaps
          maxLength={14}
          {...bind(bean, 'tinNo')}
        />
      </div>
      <PhoneField label="Mobile" placeholder="Enter your mobile no." mandatory bean={bean.mobileNo} />
      <FurtherNumbers numbers={bean.otherContacts} isPlain />
      <EmailField label="Email Address" placeholder="Enter your email" mandatory {...bind(bean, 'email')} />
      <CheckingDropdown label="Marital Status" mandatory list={getMaritalStatus} {...bind(bean, 'maritalStatus')} />
      <OriginFields bean={bean} Dropdown={CheckingDropdown} />
    </FormSection>
  )
}
