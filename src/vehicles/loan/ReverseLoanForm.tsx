import { useState } from 'react'
import { getLoanPeriodByYears } from '../../masterdata/getLoanPeriodByYears'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { tell } from '../../qel/ui/SpokenText'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { toastFault } from '../../widgets/dialogs/toast'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import { AppForm } from '../../widgets/fields/AppForm'
import { AppFormCheck } from '../../widgets/fields/AppFormCheck'
import { bind } from '../../widgets/fields/bind'
import layout from '../../widgets/layout.module.css'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { getAllCarVariants } from '../catalogue/VehicleCatalogueBloc'
import styles from './LoanForm.module.css'
import { ReserveLoanBean } from './ReserveLoanBean'

const periods = getLoanPeriodByYears()

/** Which cars a customer can afford by the month. */
export function ReverseLoanForm() {
  const [{ loan, check, budget, results }] = useState(() => {
    const budget = new SearchKeywordBean()
    return { loan: new ReserveLoanBean(), check: new AppFormCheck(), budget, results: getAllCarVariants(budget) }
  })

  const search = async () => {
    const isComplete = check.validate()
    if (!isComplete) toastFault('Please fill in all the required fields to proceed')
    budget.keyword = isComplete ? String(loan.maximumPrice) : null
    results.clear()
    await results.reload()
    if (isComplete) tell(`${results.items.length} found`)
  }

  return (
    <div className={layout.page}>
      <AppForm check={check} className={`${layout.card} ${layout.fields}`}>
        <AppCustomInputField
          label="Down Payment (RM)"
          placeholder="Enter an amount"
          mandatory
          isCurrency
          maxLength={16}
          {...bind(loan, 'downPayment')}
        />
        <div className={layout.pair}>
          <AppCustomInputField
            label="Interest Rate(%)"
            placeholder="Enter an interest rate"
            mandatory
            isCurrency
            maxLength={6}
            {...bind(loan, 'interestRate')}
          />
          <AppCustomDropdown label="Loan Period (Years)" list={periods} {...bind(loan, 'loanPeriod')} />
        </div>
        <AppCustomInputField
          label="Monthly Payment (RM)"
          placeholder="Enter an amount"
          mandatory
          isCurrency
          maxLength={16}
          {...bind(loan, 'monthlyPayment')}
        />
        <AppRedButton className={styles.search} onPress={search}>
          Search
        </AppRedButton>
      </AppForm>
      <section className={`${layout.card} ${styles.box}`}>
        <h2 className={styles.title}>Results</h2>
        <div className={styles.results}>
          <QELAnimatedList
            bloc={results}
            label="Results"
            shrinkWrap
            middleDivider={8}
            placeHolder={<ServerListPlaceholder bloc={results} text="No results to display yet" />}
          />
        </div>
      </section>
    </div>
  )
}
