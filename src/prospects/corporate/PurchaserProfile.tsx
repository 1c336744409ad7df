import { EmailField } from '../../forms/EmailField'
import { FormSection } from '../../forms/FormSection'
import { NameFields } from '../../forms/NameFields'
import { PhoneField } from '../../forms/PhoneField'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import type { CorporateProspectBean } from './CorporateProspectBean'

/** Who buys for the company. */
export function PurchaserProfile({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="PURCHASER PROFILE">
      <NameFields bean={bean} />
      <AppCustomInputField
        label="Last Name"
        placeholder="Enter your last name"
        allCaps
        maxLength={35}
        {...bind(bean, 'lastName')}
      />
      <PhoneField
        label="Office Mobile"
        placeholder="Enter your office mobile no."
        mandatory
        bean={bean.officeMobileNo}
      />
      <EmailField
        label="Office Email Address"
        placeholder="Enter your office email address"
        mandatory
        {...bind(bean, 'officeEmail')}
      />
      <PhoneField label="Personal Mobile" placeholder="Enter your personal mobile no." bean={bean.personalMobileNo} />
      <EmailField
        label="Personal Email Address"
        placeholder="Enter your Personal email address"
        {...bind(bean, 'personalEmail')}
      />
    </FormSection>
  )
}
