import { observer } from 'mobx-react-lite'
import { atMost } from '../../forms/atMost'
import { FormSection } from '../../forms/FormSection'
import { mentionsOthers, mustSpecify } from '../../forms/others'
import { getEstNextPurchase, getLastPurchase, getPurchaseDecision } from '../../masterdata/companyLists'
import { match } from '../../qel/core/QELStringUtil'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import type { CorporateProspectBean } from './CorporateProspectBean'

/** When the company buys cars, and who decides on it. */
export const PurchaseTrend = observer(function PurchaseTrend({ bean }: { bean: CorporateProspectBean }) {
  const hasBought = !match(bean.lastPurchase?.title, 'not applicable')
  const mustTell = mustSpecify(bean.purchaseDecision)
  return (
    <FormSection title="PURCHASE TREND">
      <div className={layout.pair}>
        <AppCustomDropdown label="Last Purchase" mandatory list={getLastPurchase} {...bind(bean, 'lastPurchase')} />
        <AppCustomDropdown
          label="Est. Next Purchase"
          mandatory
          list={getEstNextPurchase}
          {...bind(bean, 'estimateNextPurchase')}
        />
      </div>
      <AppCustomInputField
        label="Usage Duration Policy (Years)"
        placeholder="Enter usage duration policy (years)"
        mandatory={hasBought}
        textInputType="number"
        {...atMost(3)}
        {...bind(bean, 'usageDuration')}
      />
      <AppCustomDropdown
        label="Purchase Decision"
        mandatory
        list={getPurchaseDecision}
        {...bind(bean, 'purchaseDecision')}
      />
      {mentionsOthers(bean.purchaseDecision) && (
        <AppCustomInputField
          label="Other Purchase Decision"
          placeholder="Enter other purchase decision"
          mandatory={mustTell}
          maxLength={50}
          {...bind(bean, 'otherPurchaseDecision')}
        />
      )}
    </FormSection>
  )
})
