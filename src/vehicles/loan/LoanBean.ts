import { autorun, makeAutoObservable, observableRef } from 'mobx'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import type { PriceDB } from '../../db/vehicles'
import { getLoanPeriodByYears } from '../../masterdata/getLoanPeriodByYears'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { entry } from '../../model/entry'
import { onlyNewest } from '../../qel/core/onlyNewest'
import { addMoney, fromCents, percentOf, toCents } from '../../qel/core/QELMoneyUtil'
import type { CarModelBean } from '../models/CarModelBean'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'

type Accessory = AppDropdownSelectionBean<OptionalAccessoriesBean>

/** What decides about a loan, apart from the down payment. */
type Terms = Pick<LoanBean, 'variant' | 'location' | 'accessories' | 'windowTint' | 'interestRate' | 'loanPeriod'>

/** A car and the loan that pays for it. The figures follow what is chosen. */
export class LoanBean {
  model: CarModelBean | null = null
  variant: AppDropdownSelectionBean<CarModelBean> | null = null
  /** Where the car is registered: the value is the price list that holds there. */
  location: AppDropdownSelectionBean | null = null
  accessories: readonly Accessory[] = []
  windowTint: Accessory | null = null
  interestRate = '3.00'
  loanPeriod = getLoanPeriodByYears()[0] ?? null
  private price: PriceDB | null = null
  private typedDownPayment: string | null = null
  private readonly startRead = onlyNewest()

  constructor() {
    makeAutoObservable<LoanBean, 'price'>(this, {
      model: observableRef,
      variant: observableRef,
      location: observableRef,
      accessories: observableRef,
      windowTint: observableRef,
      loanPeriod: observableRef,
      price: observableRef,
      readPrice: false,
    })
    autorun(() => this.readPrice())
  }

  /** Another model has accessories of its own. It costs what it did where it was picked from. */
  chooseModel(model: CarModelBean): void {
    if (model.modelGroupId === this.model?.modelGroupId) return
    this.model = model
    this.change({ variant: null, location: entry(model.priceListCode), accessories: [], windowTint: null })
  }

  /** Anything but the down payment sets that back to a tenth of the price. */
  change(terms: Partial<Terms>): void {
    Object.assign(this, terms)
    this.typedDownPayment = null
  }

  /** Runs by itself when another car or place is chosen. */
  async readPrice(): Promise<void> {
    const car = this.variant?.payload ?? this.model
    const priceListCode = this.location?.value ?? null
    const isNewest = this.startRead()
    const price = car && (await SyncServiceDB.getPrice(car.modelTypeCode, priceListCode))
    if (isNewest()) this.price = price
  }

  /** With the accessories; nothing for a car that the price list does not have. */
  get estimatedSellingPrice(): string {
    if (!this.price) return '0.00'
    const extras = [...this.accessories, this.windowTint].map((extra) => extra?.payload?.retailPrice)
    return addMoney(getEstimatedSellingPrice(this.price), ...extras)
  }

  get downPayment(): string {
    return this.typedDownPayment ?? percentOf(this.estimatedSellingPrice, '10')
  }

  set downPayment(amount: string) {
    this.typedDownPayment = amount
  }

  get loanAmount(): string {
    return fromCents((toCents(this.estimatedSellingPrice) ?? 0n) - (toCents(this.downPayment) ?? 0n))
  }

  /** The interest is that of the whole loan for the whole time, spread evenly over the months. */
  get estimatedMonthlyPayment(): number {
    const loan = Number(this.loanAmount)
    const years = Number(this.loanPeriod?.value)
    return (loan + (Number(this.interestRate) / 100) * loan * years) / (years * 12)
  }
}

/** What a private buyer pays for a car, registered and insured. The loan calculator taxes the premium as well. */
function getEstimatedSellingPrice(price: PriceDB): string {
  const taxed = addMoney(price.sellingPrice, price.numberPlate, price.insurancePremium)
  const tax = percentOf(taxed, price.gstTaxCode)
  return addMoney(taxed, tax, price.roadTax, price.registrationFee, price.ownershipEndorsementFee)
}
