import { beforeAll, expect, test } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { AccessoryDBEnt, PriceDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import { entry } from '../../model/entry'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { formatNumber } from '../../qel/core/QELStringUtil'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { carModel, variantEntry } from '../models/CarModelBean'
import { LoanBean } from './LoanBean'
import { ReserveLoanBean } from './ReserveLoanBean'

const FEES = { roadTax: '90.00', registrationFee: '350.00', ownershipEndorsementFee: '150.00' }
const PRICES = [
  { modelTypeCode: 'G', priceListCode: 'PL01', sellingPrice: '100000.00', insurancePremium: '3000.00', ...FEES },
  { modelTypeCode: 'G', priceListCode: 'PL04', sellingPrice: '99950.00', insurancePremium: '3000.10', ...FEES },
  { modelTypeCode: 'AV', priceListCode: 'PL01', sellingPrice: '1,200,000.00', registrationFee: '' },
]

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  const rows = PRICES.map((price, index) => {
    const isTaxed = price.priceListCode === 'PL04'
    const tax = { gstTaxCode: isTaxed ? '8.00' : '0.00', numberPlate: isTaxed ? '50.00' : '0.00' }
    return PriceDBEnt.newInstance({ priceId: `${index}`, status: '1', ...tax, ...price })
  })
  await database().saveList(PriceDBEnt, rows)
})

const merak = carModel({ modelGroupId: 'merak', modelTypeCode: 'G', priceListCode: 'PL01' })
const accessory = (id: string, retailPrice: string) => {
  const payload = { ...AccessoryDBEnt.newInstance({ id, retailPrice }), kind: 'OptionalAccessoriesBean' as const }
  return entry(id, id, { payload })
}

async function loanFor(terms: Parameters<LoanBean['change']>[0] = {}): Promise<LoanBean> {
  const loan = new LoanBean()
  loan.chooseModel(merak)
  loan.change(terms)
  await loan.readPrice()
  return loan
}

const figures = (loan: LoanBean) => [
  loan.estimatedSellingPrice,
  loan.downPayment,
  loan.loanAmount,
  formatNumber(loan.estimatedMonthlyPayment, { showComma: false }),
]

const extras = {
  accessories: [accessory('visors', '120.00'), accessory('mats', '120.00')],
  windowTint: accessory('tint', '1,100.00'),
}

test.each<[about: string, terms: Parameters<LoanBean['change']>[0], expected: string[]]>([
  ['five years at 3 %', { loanPeriod: entry('5') }, ['103590.00', '10359.00', '93231.00', '1786.93']],
  ['no interest', { interestRate: '0.00' }, ['103590.00', '10359.00', '93231.00', '7769.25']],
  ['accessories, two at one price', extras, ['104930.00', '10493.00', '94437.00', '8105.84']],
  ['taxed car and premium', { location: entry('PL04') }, ['111830.11', '11183.01', '100647.10', '8638.88']],
  [
    'another variant',
    { variant: variantEntry(carModel({ modelTypeCode: 'AV' })) },
    ['1200000.00', '120000.00', '1080000.00', '92700.00'],
  ],
  ['a place where it is not sold', { location: entry('PL09'), ...extras }, ['0.00', '0.00', '0.00', '0.00']],
])('a loan for %s', async (_, terms, expected) => {
  expect(figures(await loanFor(terms))).toEqual(expected)
})

test('a typed down payment holds until something else changes', async () => {
  const loan = await loanFor()
  loan.downPayment = '20000.00'
  expect(figures(loan)).toEqual(['103590.00', '20000.00', '83590.00', '7174.81'])
  loan.change({ loanPeriod: entry('5') })
  expect(figures(loan)).toEqual(['103590.00', '10359.00', '93231.00', '1786.93'])
})

test('another model leaves the accessories of the first behind', async () => {
  const loan = await loanFor(extras)
  loan.chooseModel(merak)
  expect(loan.estimatedSellingPrice).toBe('104930.00')
  loan.chooseModel({ ...merak, modelGroupId: 'helang' })
  expect(loan.estimatedSellingPrice).toBe('103590.00')
})

test.each([
  { interestRate: '3.00', price: 90_000 / 1.15 + 10_000 },
  { interestRate: '0.00', price: 100_000 },
])('a budget at $interestRate %', ({ interestRate, price }) => {
  const terms = { interestRate, downPayment: '10000.00', monthlyPayment: '1500.00', loanPeriod: entry('5') }
  expect(Object.assign(new ReserveLoanBean(), terms).maximumPrice).toBeCloseTo(price, 6)
})
