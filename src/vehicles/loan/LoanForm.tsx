import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { PriceDBEnt } from '../../db/vehicles'
import { getLocationsByPriceType } from '../../masterdata/getLocationsByPriceType'
import { entry } from '../../model/entry'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { useSynced } from '../../sync/useSynced'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppMultiSelectionFormField } from '../../widgets/fields/AppMultiSelectionFormField'
import layout from '../../widgets/layout.module.css'
import { getAccessoriesTypes } from '../models/accessoryLists'
import { getVariantListByGroup } from '../models/CarModelBloc'
import { ModelCard } from '../models/ModelCard'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'
import { LoanBean } from './LoanBean'
import { LoanEstimation } from './LoanEstimation'
import styles from './LoanForm.module.css'

const NO_TINT = entry<OptionalAccessoriesBean>(null, 'None')

/** What a car costs when it is bought on a loan. */
export const LoanForm = observer(function LoanForm() {
  const [loan] = useState(() => new LoanBean())
  useSynced([PriceDBEnt], () => loan.readPrice())
  const isEnabled = loan.model !== null
  return (
    <AppForm className={layout.page}>
      <section className={`${layout.card} ${layout.fields}`}>
        <ModelCard model={() => loan.model} onPick={(model) => loan.chooseModel(model)} />
        <AppCustomDropdown
          label="Variants"
          mandatory
          isEnabled={isEnabled}
          useFirstAsInitialValue
          list={() => getVariantListByGroup(loan.model?.modelGroupId)}
          value={() => loan.variant}
          onChange={(variant) => loan.change({ variant })}
        />
        <AppCustomDropdown
          label="Location"
          mandatory
          isEnabled={isEnabled}
          list={getLocationsByPriceType}
          value={() => loan.location}
          onChange={(location) => loan.change({ location })}
        />
      </section>
      <section className={`${layout.card} ${layout.fields}`}>
        {isEnabled && (
          <AppMultiSelectionFormField
            label="Accessories (Optional)"
            column={1}
            list={() => getAccessoriesTypes(loan.model?.modelGroupId, [1, 2])}
            value={() => loan.accessories}
            onChange={(accessories) => loan.change({ accessories })}
          />
        )}
        <AppCustomDropdown
          label="Window Tint (Optional)"
          showIcon
          isEnabled={isEnabled}
          list={async () => [NO_TINT, ...(await getAccessoriesTypes(loan.model?.modelGroupId, [3]))]}
          value={() => loan.windowTint}
          onChange={(windowTint) => loan.change({ windowTint })}
        />
      </section>
      <Price loan={loan} />
      <LoanEstimation loan={loan} />
    </AppForm>
  )
})

const Price = observer(function Price({ loan }: { loan: LoanBean }) {
  return (
    <dl className={`${layout.card} ${styles.price}`}>
      <dt>Estimated Selling Price (RM)</dt>
      <dd>{`RM ${formatMoney(loan.estimatedSellingPrice)}`}</dd>
    </dl>
  )
})
