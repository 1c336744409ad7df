import { observer } from 'mobx-react-lite'
import { FormSection } from '../../forms/FormSection'
import { getCustomerStatus, getEstNextKavroPurchase } from '../../masterdata/companyLists'
import { match } from '../../qel/core/QELStringUtil'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { bind } from '../../widgets/fields/bind'
import { AppCustomDatePickerDialog } from '../../widgets/pickers/AppCustomDatePickerDialog'
import type { CorporateProspectBean } from './CorporateProspectBean'

/** Whether the company drives our cars, and when it may buy the next ones. */
export const CustomerStatus = observer(function CustomerStatus({ bean }: { bean: CorporateProspectBean }) {
  return (
    <FormSection title="CUSTOMER STATUS">
      <AppCustomDropdown label="Customer Status" mandatory list={getCustomerStatus} {...bind(bean, 'customerStatus')} />
      {match(bean.customerStatus?.title, 'existing') && (
        <AppCustomDatePickerDialog
          label="Last KAVRO Purchase (Year)"
          mandatory
          showIcon={false}
          isPastSelectable
          {...bind(bean, 'lastKavroPurchase')}
        />
      )}
      <AppCustomDropdown
        label="Est. Next KAVRO Purchase"
        mandatory
        list={getEstNextKavroPurchase}
        {...bind(bean, 'estimateNextKavroPurchase')}
      />
    </FormSection>
  )
})
