import { FormSection } from '../../forms/FormSection'
import { getCompanyCarAllowance, getEligibility } from '../../masterdata/companyLists'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import { YesNoField } from '../YesNoField'
import type { CorporateProspectBean } from './CorporateProspectBean'

export function StaffBenefits({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="STAFF BENEFITS">
      <YesNoField label="Travel Claims" {...bind(bean, 'travelClaims')} />
      <AppCustomDropdown
        label="Company Car Allowance"
        mandatory
        list={getCompanyCarAllowance}
        {...bind(bean, 'companyCarAllowance')}
      />
      <AppCustomDropdown label="Eligibility" mandatory list={getEligibility} {...bind(bean, 'eligibility')} />
      <YesNoField label="Staff Purchase" {...bind(bean, 'staffPurchase')} />
    </FormSection>
  )
}
