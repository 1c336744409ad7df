// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test, vi } from 'vitest'
import { UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import {
  type CorporateLeadCustomerDB,
  CorporateLeadCustomerDBEnt,
  type LeadCustomerDB,
  LeadCustomerDBEnt,
} from '../../db/contacts'
import { CityDBEnt, ConfigDBEnt } from '../../db/masterData'
import { ModelGroupDBEnt } from '../../db/vehicles'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { AppFilterBean } from '../../model/AppFilterBean'
import type { CustomerType } from '../../model/CustomerType'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { SyncBloc } from '../../sync/SyncBloc'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { getContactsByCategory } from '../userContacts'
import { infoRowsOf } from './ContactBean'
import { getContactsFilter } from './getContactsFilter'
import { getLeadsProspectsContacts } from './getLeadsProspectsContacts'
import { getRecentContacts } from './readContacts'

const day = (text: string) => new Date(`${text}T14:00:00`)
const lead = { assignedBy: 'manager', assignedDate: day('2024-02-20') }
const prospect = { convertedDate: day('2024-03-01') }

/** By the names under which the lists have them, in their order. */
const PEOPLE: Record<string, Partial<LeadCustomerDB>> = {
  'Adib Jamal': {
    firstName: 'Adib',
    lastName: 'Jamal',
    leadStatus: 'NOTINTERESTED',
    ...lead,
    ageGroup: '25 - 29 Years Old',
    purchaseType: 'Replacement',
    factorsPurchaseCar: ['Fuel Economy'],
  },
  aiman: {
    callingName: 'aiman',
    leadStatus: 'hot',
    ...lead,
    createdDate: day('2024-03-05'),
    cityCode: 'MUA',
    state: 'Johor',
    purchaseType: 'First Car',
    nationality: 'Non-Malaysian',
    interestedModelsM: ['7', 'Merak'],
    evStatus: true,
  },
  Deleted: { callingName: 'Deleted', status: '0' },
  Hanis: { callingName: 'Hanis', leadStatus: 'WARM', ...prospect, testDrivePref: true, createdDate: day('2024-03-06') },
  Izzah: { callingName: 'Izzah', leadStatus: 'COLD', ...prospect, createdDate: day('2024-02-28') },
  Sofea: {
    callingName: 'Sofea',
    leadStatus: 'CUSTOMER',
    category: '1',
    currentCarUsagePeriod: '1-5 years',
    nationality: 'Malaysian',
  },
}
const COMPANIES: Record<string, Partial<CorporateLeadCustomerDB>> = {
  'BAYU FOODS': { companyName: 'BAYU FOODS', leadStatus: 'COLD', modifiedDate: day('2024-05-01') },
  'Luqman Hakim': { companyName: '', firstName: 'Luqman', lastName: 'Hakim', leadStatus: 'HOT', ...prospect },
}

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  await saveLoggedInProfile(UserEnt.newInstance({ userId: 'adviser', isCSM: true }))
  vi.spyOn(SyncBloc, 'syncLeadCustomers').mockResolvedValue(succeeded())
  vi.spyOn(SyncBloc, 'syncCorporateCustomers').mockResolvedValue(succeeded())
  await database().transaction(async (rows) => {
    const people = Object.entries(PEOPLE).map(([leadId, fields]) =>
      LeadCustomerDBEnt.newInstance({ leadId, status: '1', ...fields }),
    )
    const companies = Object.entries(COMPANIES).map(([leadId, fields]) =>
      CorporateLeadCustomerDBEnt.newInstance({ leadId, status: '1', ...fields }),
    )
    await rows.saveList(LeadCustomerDBEnt, people)
    await rows.saveList(CorporateLeadCustomerDBEnt, companies)
    const city = { id: '1', cityCode: 'MUA', cityDesc: 'Muar', state: 'Johor', status: '1' }
    await rows.saveList(CityDBEnt, [CityDBEnt.newInstance(city)])
    await rows.saveList(ModelGroupDBEnt, [ModelGroupDBEnt.newInstance({ modelGroupId: '7', modelGroupDesc: 'Kilat' })])
    const factor = { id: '3', type: 'purchase_factors', value: 'Fuel Economy', status: '1' }
    await rows.saveList(ConfigDBEnt, [ConfigDBEnt.newInstance(factor)])
  })
})

const everybody = ['Adib Jamal', 'aiman', 'BAYU FOODS', 'Hanis', 'Izzah', 'Luqman Hakim', 'Sofea']

async function openList(customerType: CustomerType, month?: number) {
  const search = new SearchKeywordBean<AppFilterBean[]>()
  const list = getLeadsProspectsContacts(search, {
    customerType,
    month: month ? { label: '', month, year: 2024 } : null,
  })
  await list.reload()
  search.filterValue = await getContactsFilter()
  list.chooseAgain()
  const names = () => list.items.map(({ name }) => name)
  return { search, list, names }
}

test.each<[CustomerType, number | undefined, string[]]>([
  ['CONTACT', undefined, everybody],
  ['LEAD', undefined, ['Adib Jamal', 'aiman', 'BAYU FOODS']],
  ['LEAD', 2, ['Adib Jamal', 'aiman']],
  ['LEAD', 3, []],
  ['PROSPECT', undefined, ['Izzah', 'Luqman Hakim']],
  ['PROSPECT', 2, ['Izzah']],
  ['TESTDRIVE', 3, ['Hanis']],
])('the list of the type %s, month %s', async (customerType, month, expected) => {
  const { names } = await openList(customerType, month)
  expect(names()).toEqual(expected)
})

test('the lists behind the dashboard keep to its kind of cars; the contacts are all there', async () => {
  const evFilter = { label: 'NON-EV', value: 'NON_EV' }
  const count = async (customerType: CustomerType) => {
    const list = getLeadsProspectsContacts(new SearchKeywordBean(), { customerType, evFilter })
    await list.reload()
    return list.items.length
  }
  expect([await count('LEAD'), await count('CONTACT')]).toEqual([2, 7])
})

test.each([
  ['lead', ['Adib Jamal', 'aiman', 'BAYU FOODS']],
  ['prospect', ['Hanis', 'Izzah', 'Luqman Hakim']],
  ['HOT', ['aiman', 'Luqman Hakim']],
  ['NOT INTERESTED', ['Adib Jamal']],
  ['all', everybody],
])('the choice "%s" above the list', async (filter, expected) => {
  const { search, list, names } = await openList('CONTACT')
  Object.assign(search, { filter })
  list.chooseAgain()
  expect(names()).toEqual(expected)
})

test.each([
  ['typeOfContact', 'Not Interested', ['Adib Jamal']],
  ['leadEngagementStatus', 'Contacted', ['Luqman Hakim']],
  ['byAge', 'Age 25 - 29', ['Adib Jamal']],
  ['byNationality', 'Malaysians', ['Sofea']],
  ['byNationality', 'Non-Malaysians', ['aiman']],
  ['byTypeOfPurchase', 'Replacement', ['Adib Jamal']],
  ['byTypeOfPurchase', 'First Car', ['aiman']],
  ['byCurrentCarUsagePeriod', '1 - 5 years', ['Sofea']],
  ['byFactorsPurchaseCar', 'Fuel Economy', ['Adib Jamal']],
  ['prospectType', 'Corporate Prospects', ['BAYU FOODS', 'Luqman Hakim']],
  ['city', 'Muar', ['aiman']],
  ['state', 'Johor', ['aiman']],
])('the filter %s at "%s", and at "All" again', async (code, title, expected) => {
  const { search, list, names } = await openList('CONTACT')
  const filters = search.filterValue?.flatMap((filter) => [filter, ...filter.subFilters]) ?? []
  const filter = filters.find((each) => each.code === code)
  const [state] = filters.filter((each) => each.code === 'state')
  if (!filter || !state) throw new Error(`There is no filter ${code}`)
  if (code === 'city') state.selectedValue = 'Johor'
  const options = (await filter.optionsLoader?.(filter.parent, filter)) ?? filter.options
  const choose = (isWanted: (option: AppDropdownSelectionBean) => boolean) => {
    const option = options.find(isWanted)
    Object.assign(filter, { selectedTitle: option?.title, selectedValue: option?.value })
    list.chooseAgain()
    return names()
  }
  expect(choose((option) => option.title === title)).toEqual(expected)
  state.selectedValue = 'all'
  expect(choose(({ value }) => value === 'all')).toEqual(everybody)
})

test.each([
  ['2024-03-05', '2024-03-05', ['aiman']],
  ['2024-03-05', null, ['aiman', 'Hanis']],
  [null, '2024-03-05', ['aiman', 'Izzah']],
])('contacts created from %s to %s', async (from, to, expected) => {
  const { search, list, names } = await openList('CONTACT')
  const [fromDate, toDate] = search.filterValue?.at(-1)?.subFilters ?? []
  if (fromDate && from) fromDate.selectedValue = `${from} 00:00:00`
  if (toDate && to) toDate.selectedValue = `${to} 00:00:00`
  list.chooseAgain()
  expect(names()).toEqual(expected)
})

test('a card tells of all models of interest, and of the place by its name', async () => {
  const { list, search } = await openList('CONTACT')
  search.keyword = ' AIM '
  list.chooseAgain()
  expect(list.items.map((contact) => infoRowsOf(contact).map(([, value]) => value))).toEqual([
    ['Kilat, Merak', 'Muar, Johor', 'First Car', null],
  ])
})

test('the contact that was changed last is the first of the recent ones', async () => {
  expect((await getRecentContacts())[0]?.name).toBe('BAYU FOODS')
})

test.each([
  [null, everybody],
  ['INDIVIDUAL', ['Adib Jamal', 'aiman', 'Hanis', 'Izzah', 'Sofea']],
  ['CORPORATE', ['BAYU FOODS', 'Luqman Hakim']],
] as const)('who can be picked for an activity, of the category %s', async (category, expected) => {
  const names = (await getContactsByCategory(category)).map(({ name }) => name)
  expect(new Set(names)).toEqual(new Set(expected))
})
