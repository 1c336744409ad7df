import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest'
import { choices } from '../../server/data/choices'
import { sampleConfigs } from '../../server/data/configs'
import { AppDatabase, database } from '../../src/db/AppDatabase'
import { ConfigDBEnt } from '../../src/db/masterData'
import { memoryPreferences } from '../../src/device/memoryPreferences'
import * as company from '../../src/masterdata/companyLists'
import { findEntry, keepEntry, withChosen } from '../../src/masterdata/findEntry'
import * as person from '../../src/masterdata/personLists'
import * as sale from '../../src/masterdata/saleLists'
import * as survey from '../../src/masterdata/surveyLists'
import type { AppDropdownSelectionBean } from '../../src/model/AppDropdownSelectionBean'
import { entry } from '../../src/model/entry'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import { equals } from '../../src/qel/database/QELDBQuery'

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await database().saveList(
    ConfigDBEnt,
    sampleConfigs().map((row) => ConfigDBEnt.newInstance(row)),
  )
})

afterEach(() => {
  vi.useRealTimers()
})

type List = readonly AppDropdownSelectionBean[] | Promise<readonly AppDropdownSelectionBean[]>

const titles = async (list: List) => (await list).map(({ title }) => title)

test.each<[type: string, list: () => List]>([
  ['gender', person.getGenders],
  ['marital_status', person.getMaritalStatus],
  ['income', person.getIncomeRange],
  ['salutation', person.getSalutations],
  ['company_industry', company.getCompanyIndustry],
  ['company_type', company.getCompanyType],
  ['propsect_region', company.getRegion],
  ['propsect_vehicle_usage', company.getVehicleUsage],
  ['propsect_customer_status', company.getCustomerStatus],
  ['propsect_next_kavro_purchase', company.getEstNextKavroPurchase],
  ['propsect_purchase_trend_next_purchase', company.getEstNextPurchase],
  ['propsect_purchase_trend_purchase_decision', company.getPurchaseDecision],
  ['propsect_leasing', company.getLeasingCompanies],
  ['propsect_staff_benefits', company.getEligibility],
  ['propsect_moving_forward_actions', company.getMovingForwardAction],
  ['intend_replacement_period', survey.getReplacePeriod],
  ['current_vehicle_ownership', survey.getVehicleOwnership],
  ['prospect_survey', survey.getKnowThrough],
  ['finance_type', sale.getFinanceType],
  ['registration_type', sale.getRegistrationType],
  ['jpj_owner_category', sale.getJPJOwnerCategory],
])('the list of type %s is in the order of its numbers', async (type, list) => {
  expect(await titles(list())).toEqual(choices(type))
})

test.each<[type: string, list: () => List]>([
  ['occupation', person.getOccupations],
  ['interested_kavro_models', survey.getInterestedModels],
  ['purchase_factors', survey.getPurchaseFactors],
  ['purchase_intention', survey.getPurchaseIntentions],
  ['test_drive', survey.getTestDrivePrefReasons],
])('the list of type %s is in the order of its texts', async (type, list) => {
  expect(await titles(list())).toEqual(choices(type).toSorted())
})

const NORMAL = entry('normal', 'Normal')
const SPECIAL = entry('special', 'Special')
const structure = (label: string) => entry('9', label)
const { getBookingCategories, getJPJOwnerCategory } = sale

test.each<[about: string, list: () => List, expected: string]>([
  ['the races', person.getRaces, 'Malay, Chinese, Indian, Bajau, Bidayuh, Iban, Kadazan, Orang Asli, Others'],
  [
    'the salutations of women',
    () => person.getSalutations('Female'),
    'Datin, Dr, Hajah, Mdm, Mrs, Ms, Puan Sri, Prof, Others',
  ],
  [
    'the price structures of bookings',
    () => sale.getPriceStructure(true),
    'Pakar, Parliament, Government-PBT, Embassy, Government, Tourism',
  ],
  ['the price structures of fleets', () => sale.getPriceStructure(false), 'Government-PBT, Government, Tourism'],
  [
    'the categories of a normal price',
    () => getBookingCategories({ priceType: NORMAL, priceStructure: structure('Tourism') }),
    'Private, Company, Government',
  ],
  [
    'the categories of a special price',
    () => getBookingCategories({ priceType: SPECIAL, priceStructure: structure('Tourism') }),
    'Company',
  ],
  [
    'the categories of a special price for all',
    () => getBookingCategories({ priceType: SPECIAL, priceStructure: structure('Embassy') }),
    'Private, Company, Government',
  ],
  [
    'the owners at a normal price',
    () => getJPJOwnerCategory({ priceType: NORMAL, priceStructure: null, category: entry('COMPANY', 'Company') }),
    'Sijil Pendaftaran, Syarikat',
  ],
  [
    'the owners at a special price',
    () =>
      getJPJOwnerCategory({
        priceType: SPECIAL,
        priceStructure: structure('Government-PBT'),
        category: entry('GOVERNMENT', 'Government'),
      }),
    'Badan Berkanun, Kerajaan',
  ],
  [
    'the owners without a category',
    () => getJPJOwnerCategory({ priceType: SPECIAL, priceStructure: structure('Pakar'), category: null }),
    '',
  ],
  [
    'the owners without a price structure',
    () => getJPJOwnerCategory({ priceType: SPECIAL, priceStructure: null, category: entry('PRIVATE', 'Private') }),
    '',
  ],
  ['the payment methods of a dealer without online payments', sale.getPaymentMethods, 'Cash'],
])('%s', async (_, list, expected) => {
  expect((await titles(list())).join(', ')).toBe(expected)
})

test('years follow the calendar', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 1) })
  expect(await titles(sale.getPreferredExciseYear())).toEqual(['2026', '2027', '2028'])
  const lastPurchases = await titles(company.getLastPurchase())
  expect([lastPurchases.length, lastPurchases[0], ...lastPurchases.slice(-2)]).toEqual([
    21,
    '2027',
    '2008',
    'Not Applicable',
  ])
})

test('a changed row is there at once', async () => {
  const fleet = { type: 'maxNumOfCarsPerFleet', status: '1' }
  const change = (value: string) =>
    database().transaction((rows) => {
      rows.delete(ConfigDBEnt, equals('type', fleet.type))
      rows.save(ConfigDBEnt, ConfigDBEnt.newInstance({ ...fleet, value }))
    })
  expect(await sale.getMaxNumOfCarsPerFleet()).toBe(10)
  await change('3')
  expect(await sale.getMaxNumOfCarsPerFleet()).toBe(3)
  await change('some')
  expect(await sale.getMaxNumOfCarsPerFleet()).toBe(7)
})

describe('a stored answer', () => {
  test.each<[stored: string | null, list: () => List, value: string | null]>([
    ['2', person.getGenders, '2'],
    ['MALE', person.getGenders, '2'],
    ['1-3', survey.getReplacePeriod, '1'],
    ['replacement', survey.getTypeOfPurchase, 'Replacement Car'],
    ['replacement car', survey.getTypeOfPurchase, 'Replacement Car'],
    ['E-PAYMENT', () => sale.ALL_PAYMENT_METHODS, 'e-Payment'],
    ['Director', company.getCompanyCarAllowance, null],
    ['', person.getGenders, null],
    [null, person.getGenders, null],
  ])('%j is the entry %j', async (stored, list, value) => {
    expect(findEntry(await list(), stored)?.value ?? null).toBe(value)
  })

  test('that is on no list any more stays, and can be chosen again', async () => {
    const chosen = keepEntry(company.getLastPurchase(), '1998')
    expect(chosen).toEqual(entry('1998'))
    const list = withChosen(company.getLastPurchase(), chosen)
    expect(await titles(list.slice(-2))).toEqual(['Not Applicable', '1998'])
    expect(withChosen(list, chosen)).toBe(list)
  })
})
