import { makeAutoObservable, observableRef } from 'mobx'
import { getLoanPeriodByYears } from '../../masterdata/getLoanPeriodByYears'

/** What a customer can pay, and the loan that it is to pay off. Amounts are decimal texts, empty while they are typed. */
export class ReserveLoanBean {
  downPayment = '0.00'
  interestRate = '3.00'
  loanPeriod = getLoanPeriodByYears()[0] ?? null
  monthlyPayment = '0.00'

  constructor() {
    makeAutoObservable(this, { loanPeriod: observableRef })
  }

  /** The price of the dearest car for which the payments suffice. */
  get maximumPrice(): number {
    const years = Number(this.loanPeriod?.value)
    const payments = Number(this.monthlyPayment) * 12 * years
    return payments / (1 + (Number(this.interestRate) / 100) * years) + Number(this.downPayment)
  }
}
