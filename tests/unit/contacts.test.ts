// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest'
import { changeLeadStatus, changeLeadTestDriveStatus, deleteContact } from '../../src/contacts/contactChanges'
import { getCorporateCustomers, getLeadCustomers } from '../../src/contacts/list/readContacts'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import { LeadStatusType } from '../../src/model/LeadStatusType'
import {
  getEditCorporateProspectBean,
  saveNewCorporateProspect,
} from '../../src/prospects/corporate/CorporateProspectBloc'
import {
  getEditIndividualProspectBean,
  saveNewIndividualProspect,
} from '../../src/prospects/individual/IndividualProspectBloc'
import type { DataResult } from '../../src/qel/core/DataResult'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { openSession, server, startAppOverServer } from './appOverServer'

startAppOverServer()
beforeEach(async () => {
  const [seller] = (await server.users()).filter(({ about }) => /compan/i.test(about))
  await openSession(seller?.username ?? '')
  await SyncBloc.syncLeadCustomers()
  await SyncBloc.syncCorporateCustomers()
})

type Stored = Record<string, unknown>
const { NOT_INTERESTED, WARM } = LeadStatusType

test.each<[string, (leadId: string) => Promise<DataResult>, Stored, Stored]>([
  [
    'a status',
    (leadId) => changeLeadStatus(leadId, WARM, null),
    { leadStatus: 'WARM', notInterestedReason: null },
    { prospectStatusValue: '3-6' },
  ],
  [
    'a reason',
    (leadId) => changeLeadStatus(leadId, NOT_INTERESTED, 'Wrong number'),
    { leadStatus: 'NOT INTERESTED', notInterestedReason: 'Wrong number' },
    { prospectStatusValue: 'not' },
  ],
  [
    'the outcome of a test drive',
    (leadId) => changeLeadTestDriveStatus(leadId, 'Completed'),
    { testDriveStatus: 'Completed' },
    {},
  ],
  ['a deletion', deleteContact, { status: '0' }, {}],
])('%s changes nothing else of a person or a company', async (_, change, changed, changedOfPerson) => {
  for (const [name, list, more] of [
    ['contacts', getLeadCustomers, changedOfPerson],
    ['companies', getCorporateCustomers, {}],
  ] as const) {
    // A lead becomes a prospect with its first change.
    const contact = (await list()).find(({ convertedDate }) => convertedDate)
    if (!contact) throw new Error(`There are no ${name}`)
    const stored = async () => (await server.data<Stored>(name)).find(({ leadId }) => leadId === contact.id)
    // What a colleague has changed since this device asked stays, too.
    const rows = await server.data<Stored>(name)
    await server.setData(
      name,
      rows.map((row) => (row.leadId === contact.id ? { ...row, remarks: 'Call at noon' } : row)),
    )
    const before = await stored()
    expect(await change(contact.id)).toMatchObject({ success: true })
    const times = { modifiedDate: expect.anything(), syncDate: expect.anything() }
    expect(await stored()).toEqual({ ...before, ...times, ...changed, ...more })
    const isListed = (await list()).some(({ id }) => id === contact.id)
    expect(isListed).toBe(changed.status !== '0')
  }
})

test('a change goes up in the newest row, also when a long load is just bringing an older one', async () => {
  const before = await server.data<Stored>('contacts')
  const [{ id = '' } = {}] = await getLeadCustomers()
  const stored = async () => (await server.data<Stored>('contacts')).find(({ leadId }) => leadId === id)
  const path = 'tulmPlus/syncLeadsCustomers'
  await server.clearRequests()
  await server.answers({ path, delay: 300, body: { success: true, data: { leadsCustomers: before } } })
  const load = SyncBloc.syncLeadCustomers({ clear: true })
  await vi.waitFor(async () => expect((await server.requests()).at(-1)).toMatchObject({ path }), { interval: 5 })
  await server.setData(
    'contacts',
    before.map((row) => (row.leadId === id ? { ...row, remarks: 'Call at noon' } : row)),
  )
  const read = SyncServiceDB.getLeadCustomerById
  const reading = vi.spyOn(SyncServiceDB, 'getLeadCustomerById').mockImplementationOnce(read)
  reading.mockImplementationOnce(async (leadId) => {
    await load
    return read(leadId)
  })
  expect(await changeLeadStatus(id, WARM, null)).toMatchObject({ success: true })
  reading.mockRestore()
  expect(await stored()).toMatchObject({ leadStatus: 'WARM', remarks: 'Call at noon' })
})

test('who is gone cannot be changed, and a refusal leaves the contact as it was', async () => {
  const [contact] = await getLeadCustomers()
  if (!contact) throw new Error('There are no contacts')
  await server.answers({ path: 'tulmPlus/syncLeadsCustomers', body: { success: false, message: 'Not today' } })
  expect(await deleteContact(contact.id)).toMatchObject({ success: false, message: 'Not today' })
  expect(await getLeadCustomers()).toContainEqual(contact)

  await deleteContact(contact.id)
  await server.clearRequests()
  for (const id of [contact.id, 'nobody']) {
    expect(await changeLeadStatus(id, WARM, null)).toMatchObject({ success: false, message: 'Contact not found' })
  }
  expect(await server.requests()).toEqual([])
})

test.each([
  [
    'contacts',
    getLeadCustomers,
    SyncServiceDB.getLeadCustomerById,
    getEditIndividualProspectBean,
    saveNewIndividualProspect,
  ],
  [
    'companies',
    getCorporateCustomers,
    SyncServiceDB.getCorporateCustomerById,
    getEditCorporateProspectBean,
    saveNewCorporateProspect,
  ],
] as const)('of %s, a form takes back nothing that a colleague got meanwhile', async (name, list, find, open, save) => {
  const id = (await list()).find(({ convertedDate }) => convertedDate)?.id ?? ''
  for (const history of ['activities', 'interests']) {
    const [row] = await server.data<Stored>(history)
    await server.setData(history, [{ ...row, leadId: id }])
  }
  await SyncBloc.syncLeadActivities()
  await SyncBloc.syncLeadInterests()
  const countHistory = async () =>
    [await SyncServiceDB.getLeadActivitiesForLead(id), await SyncServiceDB.getLeadInterestByLeadId(id)].map(
      (rows) => rows?.length,
    )
  expect(await countHistory()).toEqual([1, 1])
  const bean = await open(id)
  const rows = await server.data<Stored>(name)
  const given = rows.map((row) => (row.leadId === id ? { ...row, salesPersonId: '1002' } : row))
  await server.setData(name, given)

  expect(await save(bean as never)).toMatchObject({ success: false, message: expect.stringContaining('somebody else') })
  expect((await server.data<Stored>(name)).find(({ leadId }) => leadId === id)?.salesPersonId).toBe('1002')
  expect(await find(id)).toBeNull()
  expect(await countHistory()).toEqual([0, 0])
})
