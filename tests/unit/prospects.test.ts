// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { deleteContact } from '../../src/contacts/contactChanges'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { getNoSelection, getYesSelection } from '../../src/masterdata/surveyLists'
import { ContactNumberBean } from '../../src/model/ContactNumberBean'
import { entry } from '../../src/model/entry'
import { CorporateProspectBean } from '../../src/prospects/corporate/CorporateProspectBean'
import {
  getEditCorporateProspectBean,
  saveNewCorporateProspect,
} from '../../src/prospects/corporate/CorporateProspectBloc'
import { VehicleDetailsBean } from '../../src/prospects/corporate/VehicleDetailsBean'
import { IndividualProspectBean } from '../../src/prospects/individual/IndividualProspectBean'
import {
  getEditIndividualProspectBean,
  saveNewIndividualProspect,
} from '../../src/prospects/individual/IndividualProspectBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getLoggedInProfile } from '../../src/user/UserBloc'
import { HEAD_OFFICE_MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

type Stored = Record<string, unknown>

startAppOverServer()
beforeEach(async () => {
  await openSession(HEAD_OFFICE_MANAGER)
  await synchronise()
})

async function synchronise() {
  await SyncBloc.syncLeadCustomers({ clear: true })
  await SyncBloc.syncCorporateCustomers()
}

/** What the app last sent, and has not been read yet. */
async function sent(): Promise<Stored> {
  const last = (await server.requests()).at(-1) as { body?: { leadsCustomers?: Stored[] } } | undefined
  await server.clearRequests()
  return last?.body?.leadsCustomers?.[0] ?? {}
}

test('every person and company that is saved untouched stays as it was', async () => {
  const before = [...(await server.data<Stored>('contacts')), ...(await server.data<Stored>('companies'))]
  const wanted = (leadId: string | null) => {
    const row = before.find((each) => each.leadId === leadId)
    return { ...row, modifiedDate: expect.anything() }
  }
  const people = (await SyncServiceDB.getLeadCustomers()) ?? []
  const companies = (await SyncServiceDB.getCorporateCustomers()) ?? []
  expect(people.length + companies.length).toBeGreaterThan(400)
  for (const { leadId } of people) {
    const bean = await getEditIndividualProspectBean(leadId ?? '')
    // What was typed into an empty field and taken out again changes nothing, either.
    if (bean) bean.lastName ??= ''
    expect(bean && (await saveNewIndividualProspect(bean))).toMatchObject({ success: true, data: leadId })
    expect(await sent()).toEqual(wanted(leadId))
  }
  for (const { leadId } of companies) {
    const bean = await getEditCorporateProspectBean(leadId ?? '')
    expect(bean && (await saveNewCorporateProspect(bean))).toMatchObject({ success: true, data: leadId })
    expect(await sent()).toEqual(wanted(leadId))
  }
})

const onNoList = { salutation: 'Toh Puan', industry: 'Falconry', region: 'Offshore', brands: ['Dodo'], models: ['Egg'] }

test.each([
  [
    'contacts',
    getEditIndividualProspectBean,
    saveNewIndividualProspect,
    {
      ...{ salutation: 'Toh Puan', race: 'Semai', monthlyIncome: 'Enough', cityCode: '99999', jpjCityCode: '88888' },
      ...{ currentCarBrand: 'Dodo', currentCarModel: 'Egg', prospectStatusValue: '24', testDrivePrefReason: '77' },
      ...{ interestedModelsM: ['Retired'], purchaseIntention: ['To race'] },
    },
  ],
  [
    'contacts',
    getEditIndividualProspectBean,
    saveNewIndividualProspect,
    { country: 'Thailand', postcode: '10400', state: null, cityCode: null, jpjCityCode: null },
  ],
  ['contacts', getEditIndividualProspectBean, saveNewIndividualProspect, { country: null }],
  ['companies', getEditCorporateProspectBean, saveNewCorporateProspect, onNoList],
] as const)('of %s, what is on no list any more goes back as it came', async (name, read, save, answers) => {
  const [first, ...others] = await server.data<Stored>(name)
  await server.setData(name, [{ ...first, ...answers, assignedBy: 'somebody' }, ...others])
  await synchronise()
  const bean = await read(String(first?.leadId))
  await save(bean as never)
  expect(await sent()).toMatchObject(answers)
})

test('what follows from a name and a city changes with them, and nothing else does', async () => {
  const row = (await SyncServiceDB.getLeadCustomers())?.find(({ country }) => country)
  const leadId = row?.leadId ?? ''
  const before = (await server.data<Stored>('contacts')).find((each) => each.leadId === leadId)
  const bean = await getEditIndividualProspectBean(leadId)
  if (!bean) throw new Error('There are no contacts')
  Object.assign(bean, {
    firstName: 'José 陈',
    lastName: "D'Cruz <b>",
    tinNo: 'ig12',
    city: entry('01010', 'Elsewhere'),
  })
  await saveNewIndividualProspect(bean)
  expect(await sent()).toEqual({
    ...before,
    ...{ firstName: 'José 陈', lastName: "D'Cruz <b>", callingName: "José 陈 D'Cruz <b>" },
    ...{ tinNo: 'IG12', cityCode: '01010', jpjCityCode: '01010' },
    modifiedDate: expect.anything(),
  })
})

const inOwnWords = entry('Others')

test.each<
  [string, (leadId: string) => Promise<object | null>, (bean: never) => Promise<unknown>, object, Stored, Stored]
>([
  [
    'contacts',
    getEditIndividualProspectBean,
    saveNewIndividualProspect,
    {
      ...{ lastName: 'Lim', salutation: inOwnWords, salutationOther: 'Captain', postcode: '84000' },
      otherContacts: [new ContactNumberBean({ type: 'HOME', code: entry('+60'), mobileNo: '3 9123 4567' })],
    },
    {
      ...{ homeCountryCode: '+65', homeTelNo: '6123 4567' },
      ...{ firstName: 'Mei', email: 'mei@lim.example', mobileCountryCode: '+65', mobileTelNo: '8123 4567' },
      ...{ salutation: 'Dr', salutationOther: null, state: 'Perlis', cityCode: '01010', monthlyIncome: 'Enough' },
    },
    {
      ...{ firstName: 'Mei', email: 'mei@lim.example', mobileCountryCode: '+65', mobileTelNo: '8123 4567' },
      ...{ salutation: 'Others', salutationOther: 'Captain', monthlyIncome: 'Enough', callingName: 'Mei Lim' },
      ...{ homeCountryCode: '+60', homeTelNo: '3 9123 4567' },
    },
  ],
  [
    'companies',
    getEditCorporateProspectBean,
    saveNewCorporateProspect,
    { address2: 'Muar', purchaseDecision: inOwnWords, otherPurchaseDecision: 'The board' },
    { address: '9 Jalan Bakri', remarks: 'Call at noon', purchaseDecision: 'Owner', otherPurchaseDecision: null },
    {
      ...{ address: '9 Jalan Bakri', address2: 'Muar', remarks: 'Call at noon' },
      ...{ purchaseDecision: 'Others', otherPurchaseDecision: 'The board' },
    },
  ],
])(
  'of %s, what a colleague has changed since the form opened stays',
  async (name, read, save, own, theirs, expected) => {
    const rows = await server.data<Stored>(name)
    const first = rows.find(({ homeTelNo }) => homeTelNo) ?? rows[0]
    const bean = await read(String(first?.leadId))
    await server.setData(name, [{ ...first, ...theirs }])
    await save(Object.assign(bean ?? {}, own) as never)
    const { state, cityCode } = first ?? {}
    const place = name === 'contacts' && { postcode: '84000', state, cityCode } // belong together
    expect((await server.data<Stored>(name))[0]).toMatchObject({ ...expected, ...place })
  },
)

test('a change whose answer was lost can be taken back', async () => {
  const [first] = await server.data<Stored>('contacts')
  const bean = await getEditIndividualProspectBean(String(first?.leadId))
  if (!bean) throw new Error('There are no contacts')
  const path = 'tulmPlus/syncLeadsCustomers'
  await server.answers({ path })
  await server.answers({ path, headers: { 'Content-Encoding': 'gzip' } }) // nobody can read it
  bean.email = 'wrong@typed.example'
  expect(await saveNewIndividualProspect(bean)).toMatchObject({ success: false })
  expect((await server.data<Stored>('contacts'))[0]).toMatchObject({ email: 'wrong@typed.example' })
  bean.email = String(first?.email)
  expect(await saveNewIndividualProspect(bean)).toMatchObject({ success: true })
  expect((await server.data<Stored>('contacts'))[0]).toMatchObject({ email: first?.email })
})

test('a further vehicle that was left empty is not stored', async () => {
  const first = (await server.data<Stored>('companies')).find((company) => company.brands)
  const bean = await getEditCorporateProspectBean(String(first?.leadId))
  const carOf = (brand: string) => new VehicleDetailsBean({ brand: entry(brand), model: entry(`${brand} 300`) })
  bean?.vehicles.splice(0, bean.vehicles.length, carOf('Borvik'), new VehicleDetailsBean(), carOf('Hanuri'))
  await saveNewCorporateProspect(bean as CorporateProspectBean)
  const [brands, models] = [first?.brands, first?.models] as string[][]
  expect(await sent()).toMatchObject({
    brands: [brands?.[0], 'Borvik', 'Hanuri'],
    models: [models?.[0], 'Borvik 300', 'Hanuri 300'],
  })
  const opened = await getEditCorporateProspectBean(String(first?.leadId))
  expect(opened?.vehicles.map(({ brand, model }) => [brand?.title, model?.title])).toEqual([
    ['Borvik', 'Borvik 300'],
    ['Hanuri', 'Hanuri 300'],
  ])
})

test('a new person belongs to the user, and is one contact however often it is sent', async () => {
  const answers = { currentlyDriving: getYesSelection(), hasPurchasedBefore: getNoSelection() }
  const bean = new IndividualProspectBean({ firstName: 'Aminah', ...answers })
  await saveNewIndividualProspect(bean)
  expect(await saveNewIndividualProspect(bean)).toMatchObject({ success: true, data: bean.uuid })
  const made = (await server.data<Stored>('contacts')).filter(({ firstName }) => firstName === 'Aminah')
  const user = await getLoggedInProfile()
  const expected = {
    callingName: 'Aminah',
    leadStatus: 'HOT',
    status: '1',
    age: '0',
    address: '',
    ...{ currentlyVehicle: true, anotherVehicleBefore: false, testDrivePref: false },
    ...{ interestedModelsM: [], purchaseIntention: [], factorsPurchaseCar: [] },
  }
  expect(made).toMatchObject([{ ...expected, salesPersonId: user?.userId, createdBy: user?.icNumber }])
})

test('a new company has no fleet and one place for it, and each answer at its question', async () => {
  const [yes, no] = [getYesSelection(), getNoSelection()]
  const answers = { travelClaims: yes, staffPurchase: no, currentlyLeasing: yes, preferLeasing: no }
  const bean = new CorporateProspectBean({ companyName: 'Rimba', ...answers, corporateProgramAwareness: yes })
  await saveNewCorporateProspect(bean)
  expect(await sent()).toMatchObject({
    ...{ vehicleUsage: [], companySubsidiaries: '', brands: [''], models: [''] },
    ...{ travelClaims: 'true', staffPurchase: 'false', currentlyLeasing: 'true', preferLeasing: 'false' },
    corporateProgramAwareness: 'true',
  })
})

test('a contact that was deleted meanwhile is neither opened nor brought back', async () => {
  const [row] = (await SyncServiceDB.getLeadCustomers()) ?? []
  const bean = await getEditIndividualProspectBean(row?.leadId ?? '')
  await deleteContact(row?.leadId ?? '')
  expect(await getEditIndividualProspectBean(row?.leadId ?? '')).toBeNull()
  expect(bean && (await saveNewIndividualProspect(bean))).toMatchObject({ message: 'Contact not found' })
})
