import { expect, test } from 'vitest'
import { bookingPriceFromVehiclePricingBean, readStoredPrice, type StoredPrice, writeStoredPrice } from './storedPrice'

const stored: StoredPrice = {
  sellingPrice: '62500.00',
  standardAccessories: '120.00',
  optionalAccessories: '450.00',
  inspectionFee: '10.00',
  numberPlate: '50.00',
  metallicPaint: '300.00',
  adminHandlingCharges: '40.00',
  miscellaneous: '5.00',
  discount: '500.00',
  gstTaxCode: '6.00',
  roadTax: '90.00',
  registrationFee: '150.00',
  ownershipEndorsementFee: '60.00',
  interchangeFee: '25.00',
  insuranceStampDuty: '10.00',
  insurancePremium: '1234.57',
  ncd: '38.33',
  roundingAdjustment: '-0.40',
}

test('a price that is read and stored again stays the same to the cent', () => {
  expect(writeStoredPrice(readStoredPrice(stored))).toEqual(stored)
})

test('every premium survives every discount', () => {
  for (const ncd of ['0.0', '25.0', '30.0', '38.33', '45.0', '55.0', '12.5']) {
    for (let cents = 1; cents < 300_000; cents += 997) {
      const insurancePremium = (cents / 100).toFixed(2)
      expect(writeStoredPrice(readStoredPrice({ insurancePremium, ncd }))).toMatchObject({ insurancePremium, ncd })
    }
  }
})

test('a price that is hardly stored counts as nothing, without a discount', () => {
  const pricing = readStoredPrice({ sellingPrice: '100.00', roadTax: '', ncd: null })
  expect(pricing.totalSalesPrice).toBe('100.00')
  expect(pricing.ncd).toBeNull()
})

test('a new price has the same id however often it is sent, a stored one keeps its own', () => {
  const pricing = readStoredPrice(stored)
  const [one, other] = [1, 2].map(() => bookingPriceFromVehiclePricingBean('B1', pricing).bookingPriceId)
  expect([one, other]).toEqual(['B1', 'B1'])
  pricing.bookingPriceId = 'P1'
  expect(bookingPriceFromVehiclePricingBean('B1', pricing)).toMatchObject({
    bookingPriceId: 'P1',
    bookingId: 'B1',
    roundingAdjustment: '-0.40',
    status: '1',
  })
})
