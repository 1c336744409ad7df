import { expect, test } from 'vitest'
import { AccessoryDBEnt } from '../../db/vehicles'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { PaymentMethod } from '../../model/PaymentMethod'
import { VehicleBean } from './VehicleBean'
import { VehiclePricingBean } from './VehiclePricingBean'

const percent = (payload: number) => new AppDropdownSelectionBean({ payload })
const payBy = (payload: PaymentMethod) => new AppDropdownSelectionBean({ payload })
const accessory = (retailPrice: string) => ({
  ...AccessoryDBEnt.newInstance({ retailPrice }),
  kind: 'OptionalAccessoriesBean' as const,
})

const example = (changes: Partial<VehiclePricingBean> = {}) =>
  Object.assign(new VehiclePricingBean(), {
    sellingPrice: '600.00',
    optionalAccessories: [accessory('50.00'), accessory('20.00')],
    numberPlate: '20.00',
    metallicPaint: '30.00',
    adminHandlingCharges: '15.00',
    discount: '100.00',
    roadTax: '9.00',
    registrationFee: '35.00',
    grossPremium: '300.00',
    ncd: percent(25),
    insuranceStampDuty: '10.00',
    bookingFeeCash: '100.00',
    ...changes,
  })

test.each<[about: string, changes: Partial<VehiclePricingBean>, totals: Partial<VehiclePricingBean>]>([
  [
    'all parts',
    {
      ...{ standardAccessories: '1.00', inspectionFee: '2.00', miscellaneous: '4.00' },
      ...{ ownershipEndorsementFee: '8.00', interchangeFee: '16.00' },
    },
    { totalAmount: '642.00', insurancePremium: '225.00', totalSalesPrice: '845.00' },
  ],
  [
    'rounding down',
    { roundingAdjustment: '0.05', roundingValue: 'NEGATIVE' },
    { totalSalesPrice: '814.00', netInvoiceValue: '813.95' },
  ],
  ['rounding up', { roundingAdjustment: '0.05' }, { netInvoiceValue: '814.05' }],
  [
    'a rounding that is typed with its sign as it is sent',
    { roundingAdjustment: '-0.37' },
    { signedRounding: '-0.37', netInvoiceValue: '813.63' },
  ],
  [
    'the fee of the payment method alone',
    { paymentMethod: payBy(PaymentMethod.E_PAYMENT), bookingFeeEPayment: '50.00' },
    { totalSalesPrice: '864.00' },
  ],
  [
    'both fees',
    { paymentMethod: payBy(PaymentMethod.BOTH), bookingFeeEPayment: '50.00' },
    { totalSalesPrice: '764.00' },
  ],
  ['a rate with a fraction', { grossPremium: '123.45', ncd: percent(38.33) }, { insurancePremium: '76.13' }],
  ['tax on the amount before registration', { gstTaxCode: '6.00' }, { totalSalesPrice: '852.10' }],
  ['amounts that are empty', { roadTax: '', bookingFeeCash: '' }, { totalSalesPrice: '905.00', hasBookingFee: false }],
  ['a discount above the price', { discount: '785.00' }, { totalAmount: '-50.00' }],
  [
    'a stored amount in place of accessories',
    { optionalAccessoriesAmount: '80.00' },
    { optionalAccessoriesAmt: '80.00', totalAmount: '645.00' },
  ],
  ['accessories with commas', { optionalAccessories: [accessory('1,200.00')] }, { optionalAccessoriesAmt: '1200.00' }],
])('a price counts %s', (_, changes, totals) => {
  expect(example(changes)).toMatchObject(totals)
})

test('a selection of accessories replaces a stored amount', () => {
  const pricing = example({ optionalAccessoriesAmount: '80.00' })
  pricing.chooseAccessories([accessory('20.00')])
  expect(pricing.optionalAccessoriesAmt).toBe('20.00')
})

test('a fee counts only with a payment method that has it', () => {
  const pricing = example({ bookingFeeCash: '0.00', bookingFeeEPayment: '50.00' })
  expect(pricing.hasBookingFee).toBe(false)
  pricing.paymentMethod = payBy(PaymentMethod.BOTH)
  expect(pricing.hasBookingFee).toBe(true)
})

test('a copied car changes alone', () => {
  const car = Object.assign(new VehicleBean('1'), { vehiclePricing: example() })
  const copy = car.copy()
  expect(copy).toEqual(car)
  copy.vehiclePricing.discount = '0.00'
  expect([car, copy].map(({ vehiclePricing }) => vehiclePricing.totalAmount)).toEqual(['635.00', '735.00'])
})
