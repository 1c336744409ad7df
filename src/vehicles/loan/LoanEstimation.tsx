import { observer } from 'mobx-react-lite'
import { getLoanPeriodByYears } from '../../masterdata/getLoanPeriodByYears'
import { formatMoney } from '../../qel/core/QELMoneyUtil'
import { formatNumber } from '../../qel/core/QELStringUtil'
import { useTold } from '../../qel/ui/SpokenText'
import { AppDetail } from '../../widgets/cards/AppDetail'
import { AppCustomDropdown } from '../../widgets/fields/AppCustomDropdown'
import { AppCustomInputField } from '../../widgets/fields/AppCustomInputField'
import layout from '../../widgets/layout.module.css'
import type { LoanBean } from './LoanBean'
import styles from './LoanForm.module.css'

const periods = getLoanPeriodByYears()

/** The terms of the loan, and what it comes to. An emptied field changes nothing: it is about to be typed anew. */
export function LoanEstimation({ loan }: { loan: LoanBean }) {
  return (
    <section className={`${layout.card} ${styles.box}`}>
      <h2 className={styles.title}>Loan Estimation</h2>
      <div className={layout.fields}>
        <div className={layout.pair}>
          <AppCustomInputField
            label="Down Payment(RM)"
            placeholder="0"
            isCurrency
            maxLength={12}
            value={() => loan.downPayment}
            onChange={(amount) => {
              if (amount) loan.downPayment = amount
            }}
          />
          <AppCustomInputField
            label="Interest Rate(%)"
            placeholder="0.00"
            isCurrency
            maxLength={6}
            value={() => loan.interestRate}
            onChange={(interestRate) => interestRate && loan.change({ interestRate })}
          />
        </div>
        <AppCustomDropdown
          label="Loan Period (Years)"
          list={periods}
          value={() => loan.loanPeriod}
          onChange={(loanPeriod) => loan.change({ loanPeriod })}
        />
      </div>
      <Figures loan={loan} />
    </section>
  )
}

const Figures = observer(function Figures({ loan }: { loan: LoanBean }) {
  const payment = () => `RM ${formatNumber(loan.estimatedMonthlyPayment)}`
  useTold(() => `Estimated Monthly Payment ${payment()}`)
  return (
    <dl className={`${layout.dividedColumn} ${layout.details}`}>
      <AppDetail label="Amount of Loan Required (RM)" text={`RM ${formatMoney(loan.loanAmount)}`} />
      <div className={styles.payment}>
        <dt>Estimated Monthly Payment</dt>
        <dd>{payment()}</dd>
      </div>
    </dl>
  )
})
