import { afterEach, beforeAll, describe, expect, test, vi } from 'vitest'
import { sampleBrandModels } from '../../server/data/brands'
import { choices } from '../../server/data/choices'
import { sampleConfigs } from '../../server/data/configs'
import { sampleCountryCodes } from '../../server/data/countries'
import { sampleCities, samplePostcodeMaps } from '../../server/data/places'
import { samplePriceTypes } from '../../server/data/prices'
import { AppDatabase, database } from '../../src/db/AppDatabase'
import { CityDBEnt, ConfigDBEnt, CountryCodeDBEnt, PostcodeMappingDBEnt } from '../../src/db/masterData'
import { BrandModelDBEnt, PriceTypeDBEnt } from '../../src/db/vehicles'
import { memoryPreferences } from '../../src/device/memoryPreferences'
import * as brands from '../../src/masterdata/brands'
import * as company from '../../src/masterdata/companyLists'
import { getAssignedStatusFilters } from '../../src/masterdata/contactFilters'
import { getContactLeadActionForStatusSelections } from '../../src/masterdata/contactMenus'
import * as countries from '../../src/masterdata/countries'
import { findEntry, keepEntry } from '../../src/masterdata/findEntry'
import { getLocationsByPriceType } from '../../src/masterdata/getLocationsByPriceType'
import { getYearFromIndex } from '../../src/masterdata/getYearFromIndex'
import * as person from '../../src/masterdata/personLists'
import * as places from '../../src/masterdata/places'
import * as sale from '../../src/masterdata/saleLists'
import * as survey from '../../src/masterdata/surveyLists'
import type { AppDropdownSelectionBean } from '../../src/model/AppDropdownSelectionBean'
import { entry } from '../../src/model/entry'
import type { RecordOf } from '../../src/qel/core/QELEnt'
import { QELSharedPref } from '../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import type { AnyTable } from '../../src/qel/database/QELDBEntityMapper'
import { equals } from '../../src/qel/database/QELDBQuery'

async function fill<T extends AnyTable>(table: T, rows: readonly object[]) {
  const records = rows.map((row) => table.toEntity(row) as RecordOf<T>)
  expect(await database().saveList(table, records)).toBe(true)
}

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  await fill(ConfigDBEnt, sampleConfigs())
  await fill(CityDBEnt, sampleCities())
  await fill(
    PostcodeMappingDBEnt,
    samplePostcodeMaps().map((row) => ({ ...row, postCode: row.postcode })),
  )
  await fill(CountryCodeDBEnt, sampleCountryCodes())
  await fill(BrandModelDBEnt, sampleBrandModels())
  await fill(PriceTypeDBEnt, samplePriceTypes())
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
  expect(await titles(list())).toEqual([...choices(type)].sort())
})

/** What a booking says of its price and buyer. */
const terms = (priceType: string, structure: string | null, category: string | null) => ({
  priceType: findEntry(sale.getPriceType(), priceType),
  priceStructure: structure === null ? null : entry('9', structure),
  category: findEntry(sale.getBookingCategories(), category),
})
const PERLIS = 'Arau, Kaki Bukit, Kangar, Kuala Perlis, Padang Besar, Simpang Ampat'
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
    'who buys at a normal price',
    () => getBookingCategories(terms('Normal', 'Tourism', null)),
    'Private, Company, Government',
  ],
  ['who buys at a special price', () => getBookingCategories(terms('Special', 'Tourism', null)), 'Company'],
  [
    'who buys at an open one',
    () => getBookingCategories(terms('Special', 'Embassy', null)),
    'Private, Company, Government',
  ],
  [
    'owners at a normal price',
    () => getJPJOwnerCategory(terms('Normal', null, 'Company')),
    'Sijil Pendaftaran, Syarikat',
  ],
  [
    'owners at a special price',
    () => getJPJOwnerCategory(terms('Special', 'Government-PBT', 'Government')),
    'Badan Berkanun, Kerajaan',
  ],
  ['owners without a category', () => getJPJOwnerCategory(terms('Special', 'Pakar', null)), ''],
  ['owners without a price structure', () => getJPJOwnerCategory(terms('Special', null, 'Private')), ''],
  [
    'the states',
    places.getStates,
    'Johor, Kedah, Kelantan, Kuala Lumpur, Labuan, Melaka, Negeri Sembilan, Pahang, Perak, Perlis, Pulau Pinang, ' +
      'Putrajaya, Sabah, Sarawak, Selangor, Terengganu',
  ],
  ['the state of a postcode', () => places.getStates({ postCode: '86800' }), 'Johor'],
  ['the state of an unknown postcode', () => places.getStates({ postCode: '99999' }), ''],
  ['the cities of a state', () => places.getCities({ state: 'Perlis', postCode: '86800' }), PERLIS],
  ['the first city of a postcode', () => places.getCities({ postCode: '86800' }), 'Mersing'],
  ['the cities of an unknown postcode', () => places.getCities({ postCode: '99999' }), ''],
  [
    'all cities for an unknown postcode',
    async () => (await places.getCities({ postCode: '99999', getAllCityIfEmpty: true })).slice(0, 3),
    '14001 - Ajil, 14002 - Al Muktatfi Billah Shah, 5001 - Alor Gajah',
  ],
  ['the countries', async () => (await countries.getCountries()).slice(0, 3), 'Malaysia, Australia, Bangladesh'],
  ['the calling codes', async () => (await countries.getCountryCodes()).slice(0, 3), '+60, +61, +880'],
  ['the brands', brands.getBrands, 'Aldemar, Borvik, Hanuri, KAVRO, Kitanosu, Lumero, Nagamori, Ostrava, Tengfei'],
  ['the models of a brand', () => brands.getModelByBrand('Tengfei'), 'Lianhua 3, Lianhua 5, Xingguang EV'],
  [
    'the locations',
    getLocationsByPriceType,
    samplePriceTypes()
      .map(({ priceListDesc }) => priceListDesc)
      .join(', '),
  ],
  ['the statuses of assigned contacts', getAssignedStatusFilters, 'All, Sales Won, Hot, Warm, Cold, Not Interested'],
  [
    'the outcomes of a call',
    getContactLeadActionForStatusSelections,
    'Interest to purchase in, Not Interested, Unreachable',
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

test.each([
  [0, 2024],
  [11, 2024],
  [12, 2025],
  [83, 2030],
  [84, 2024],
  [-1, 2024],
])('month %i of a bar from 2024 lies in %i', (index, year) => {
  expect(getYearFromIndex(index, 2024)).toBe(year)
})

test('a brand without models has an empty one to choose', async () => {
  expect(await brands.getModelByBrand('Unheard')).toEqual([entry('')])
})

test('an outcome of a call sets a status', () => {
  const [interested] = getContactLeadActionForStatusSelections()
  expect(interested?.payload?.map(({ value, subValue }) => [value, subValue])).toEqual([
    ['1-3', 'HOT'],
    ['4-7', 'WARM'],
    ['8-12', 'COLD'],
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
  test.each<[stored: string | null, value: string | null, list: () => List]>([
    ['2', '2', person.getGenders],
    ['MALE', '2', person.getGenders],
    ['1-3', '1', survey.getReplacePeriod],
    ['replacement', 'Replacement Car', survey.getTypeOfPurchase],
    ['replacement car', 'Replacement Car', survey.getTypeOfPurchase],
    ['E-PAYMENT', 'e-Payment', () => sale.ALL_PAYMENT_METHODS],
    ['Director', null, company.getCompanyCarAllowance],
    ['', null, person.getGenders],
    [null, null, person.getGenders],
  ])('%j is the entry %j', async (stored, value, list) => {
    expect(findEntry(await list(), stored)?.value ?? null).toBe(value)
  })

  test('that is on no list any more stays, as an entry of its own', () => {
    expect(keepEntry(company.getLastPurchase(), '1998')).toEqual(entry('1998'))
    expect(keepEntry(company.getLastPurchase(), '')).toBeNull()
  })
})

test('a list that cannot be read is no empty one', async () => {
  await database().close()
  await expect(person.getGenders()).rejects.toThrow()
})
