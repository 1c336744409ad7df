// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { deleteContact } from '../../src/contacts/contactChanges'
import { loadModelNames } from '../../src/contacts/modelNames'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { entry } from '../../src/model/entry'
import {
  getEditCorporateProspectBean,
  saveNewCorporateProspect,
} from '../../src/prospects/corporate/CorporateProspectBloc'
import { IndividualProspectBean } from '../../src/prospects/individual/IndividualProspectBean'
import {
  getEditIndividualProspectBean,
  saveNewIndividualProspect,
} from '../../src/prospects/individual/IndividualProspectBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { getLoggedInProfile } from '../../src/user/UserBloc'
import { TOP_MANAGEMENT } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

type Stored = Record<string, unknown>

startAppOverServer()
beforeEach(async () => {
  await openSession(TOP_MANAGEMENT)
  await synchronise()
})

async function synchronise() {
  await SyncBloc.syncLeadCustomers({ clear: true })
  await SyncBloc.syncCorporateCustomers()
}

/** What the app last sent. */
async function sent(): Promise<Stored> {
  const last = (await server.requests()).at(-1) as { body?: { leadsCustomers?: Stored[] } } | undefined
  return last?.body?.leadsCustomers?.[0] ?? {}
}

test('every person and company that is saved untouched stays as it was', async () => {
  const before = [...(await server.data<Stored>('contacts')), ...(await server.data<Stored>('companies'))]
  const names = await loadModelNames()
  const wanted = (leadId: string | null) => {
    const row = before.find((each) => each.leadId === leadId)
    const models = row?.interestedModelsM as string[] | null | undefined
    // A model's name may stand for its id.
    const interestedModelsM = models?.map((text) => names.get(text) ?? text) ?? models
    return { ...row, ...(models !== undefined && { interestedModelsM }), modifiedDate: expect.anything() }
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
  const [row] = (await SyncServiceDB.getLeadCustomers()) ?? []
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
    interestedModelsM: expect.anything(),
    modifiedDate: expect.anything(),
  })
})

test('a new person belongs to the user, and is one contact however often it is sent', async () => {
  const bean = new IndividualProspectBean({ firstName: 'Aminah' })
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
    testDrivePref: false,
  }
  expect(made).toMatchObject([{ ...expected, salesPersonId: user?.userId, createdBy: user?.icNumber }])
})

test('a contact that was deleted meanwhile is neither opened nor brought back', async () => {
  const [row] = (await SyncServiceDB.getLeadCustomers()) ?? []
  const bean = await getEditIndividualProspectBean(row?.leadId ?? '')
  await deleteContact(row?.leadId ?? '')
  expect(await getEditIndividualProspectBean(row?.leadId ?? '')).toBeNull()
  expect(bean && (await saveNewIndividualProspect(bean))).toMatchObject({ message: 'Contact not found' })
})
