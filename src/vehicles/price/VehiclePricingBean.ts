import { makeAutoObservable, observableRef } from 'mobx'
import { writeRounding } from '../../api/BookingPrice'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { BookingRoundingValue } from '../../model/BookingRoundingValue'
import { PaymentMethod } from '../../model/PaymentMethod'
import { addMoney, fromCents, toCents } from '../../qel/core/QELMoneyUtil'
import type { OptionalAccessoriesBean } from '../models/OptionalAccessoriesBean'

const EMPTY = '0.00'

/** What one car costs, part by part, as decimal texts. The premium after the discount and the totals follow by themselves. */
export class VehiclePricingBean {
  bookingPriceId: string | null = null
  sellingPrice = EMPTY
  standardAccessories = EMPTY
  inspectionFee = EMPTY
  numberPlate = EMPTY
  metallicPaint = EMPTY
  adminHandlingCharges = EMPTY
  miscellaneous = EMPTY
  discount = EMPTY
  /** The tax rate in percent. */
  gstTaxCode = EMPTY
  roadTax = EMPTY
  registrationFee = EMPTY
  ownershipEndorsementFee = EMPTY
  interchangeFee = EMPTY
  /** Before the no-claim discount; what is shown, stored and sent is `insurancePremium`. */
  grossPremium = EMPTY
  /** The no-claim discount; its payload is the percentage. */
  ncd: AppDropdownSelectionBean<number> | null = null
  sumInsured = EMPTY
  insuranceStampDuty = EMPTY
  paymentMethod: AppDropdownSelectionBean<PaymentMethod> | null = null
  bookingFeeCash = EMPTY
  bookingFeeEPayment = EMPTY
  /** Paid before; no part of a total. */
  preBookFee: string | null = EMPTY
  roundingAdjustment = EMPTY
  roundingValue: BookingRoundingValue = 'POSITIVE'
  optionalAccessories: readonly OptionalAccessoriesBean[] | null = null
  /** A stored amount whose single accessories are not known. Above zero, it stands for all of them. */
  optionalAccessoriesAmount = EMPTY

  constructor() {
    makeAutoObservable(this, {
      optionalAccessories: observableRef,
    })
  }

  copy(): VehiclePricingBean {
    return Object.assign(new VehiclePricingBean(), { ...this })
  }

  /** What the accessories cost together. */
  get optionalAccessoriesAmt(): string {
    if (cents(this.optionalAccessoriesAmount) > 0n) return this.optionalAccessoriesAmount
    return addMoney(...(this.optionalAccessories ?? []).map(({ retailPrice }) => retailPrice))
  }

  /** A selection replaces a stored amount, which could not hold what it adds or takes away. */
  chooseAccessories(accessories: readonly OptionalAccessoriesBean[] | null): void {
    this.optionalAccessories = accessories
    this.optionalAccessoriesAmount = EMPTY
  }

  /** Without a choice, the fee is paid in cash. */
  get showBookingFeeCash(): boolean {
    return this.paymentMethod?.payload !== PaymentMethod.E_PAYMENT
  }

  get showBookingFeeEPayment(): boolean {
    const method = this.paymentMethod?.payload
    return method === PaymentMethod.E_PAYMENT || method === PaymentMethod.BOTH
  }

  /** Whether any fee is paid with the booking. */
  get hasBookingFee(): boolean {
    return this.bookingFees.some((fee) => fee > 0n)
  }

  /** The premium after the no-claim discount. */
  get insurancePremium(): string {
    return fromCents(rounded(cents(this.grossPremium) * (WHOLE - cents(`${this.ncd?.payload ?? 0}`))))
  }

  /** Before tax, registration and insurance. */
  get totalAmount(): string {
    return fromCents(this.amount)
  }

  get totalSalesPrice(): string {
    const charges = [
      this.insurancePremium, // as it is shown and stored, so that whoever reads the price again comes to the same total
      this.roadTax,
      this.registrationFee,
      this.ownershipEndorsementFee,
      this.interchangeFee,
      this.insuranceStampDuty,
    ]
    const taxed = this.amount * (WHOLE + cents(this.gstTaxCode))
    const fees = sum(charges.map(cents)) - sum(this.bookingFees)
    return fromCents(rounded(taxed + fees * WHOLE))
  }

  /** The rounding with its sign, as it is counted, shown and sent. */
  get signedRounding(): string {
    return writeRounding({ amount: this.roundingAdjustment, sign: this.roundingValue })
  }

  /** What the customer pays in the end. */
  get netInvoiceValue(): string {
    return addMoney(this.totalSalesPrice, this.signedRounding)
  }

  private get amount(): bigint {
    const parts = [
      this.sellingPrice,
      this.standardAccessories,
      this.optionalAccessoriesAmt,
      this.inspectionFee,
      this.numberPlate,
      this.metallicPaint,
      this.adminHandlingCharges,
      this.miscellaneous,
    ]
    return sum(parts.map(cents)) - cents(this.discount)
  }

  /** The fees that the payment method has; the others are neither shown nor sent. */
  private get bookingFees(): bigint[] {
    return [
      ...(this.showBookingFeeCash ? [cents(this.bookingFeeCash)] : []),
      ...(this.showBookingFeeEPayment ? [cents(this.bookingFeeEPayment)] : []),
    ]
  }
}

// Rates have two places as well: 38.33 % is 3833 of 10,000. What is multiplied by a rate is in parts of a cent until
// it is rounded, halves away from zero.
const WHOLE = 10_000n

/** The synchronisation stores an empty text for some amounts: it counts as nothing. */
const cents = (amount: string | null) => toCents(amount) ?? 0n
const sum = (amounts: readonly bigint[]) => amounts.reduce((total, amount) => total + amount, 0n)
const rounded = (parts: bigint) => (parts + (parts < 0n ? -WHOLE : WHOLE) / 2n) / WHOLE
