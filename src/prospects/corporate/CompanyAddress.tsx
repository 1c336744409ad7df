import { atMost } from '../../forms/atMost'
import { FormSection } from '../../forms/FormSection'
import { getRegion } from '../../masterdata/companyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import type { CorporateProspectBean } from './CorporateProspectBean'

export function CompanyAddress({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="COMPANY ADDRESS">
      <AppCustomInputField
        label="Address Line 1"
        placeholder="Enter Address Line 1"
        mandatory
        allCaps
        {...atMost(50)}
        {...bind(bean, 'address')}
      />
      <AppCustomInputField
        label="Address Line 2"
        placeholder="Enter Address Line 2"
        allCaps
        maxLength={40}
        {...bind(bean, 'address2')}
      />
      <AppCustomDropdown label="Region" mandatory list={getRegion} {...bind(bean, 'region')} />
    </FormSection>
  )
}
