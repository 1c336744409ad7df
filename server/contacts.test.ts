import { format } from 'date-fns'
import { beforeEach, describe, expect, test } from 'vitest'
import { CorporateLeadCustomerEnt } from '../src/api/CorporateLeadCustomer'
import { LeadCustomerEnt } from '../src/api/LeadCustomer'
import { LeadCustomerAssignEnt } from '../src/api/leadAssignment'
import { LeadActivityEnt, LeadInterestEnt } from '../src/api/leadHistory'
import type { AnyMapper } from '../src/qel/core/QELEnt'
import type { Activity } from './data/history'
import { serverForTests } from './TestClient'
import { TIME } from './times'

const ADVISER = { ic: '900101145678', userId: '1001' }
const OTHER_ADVISER = { ic: '951212141133', userId: '1003' }
const MANAGER = { ic: '850303142222', userId: '1006' }
const CORPORATE_ADVISER = '891111141122'
const OTHER_DEALERS_ADVISER = '930113011144'
const HEAD_OFFICE_MANAGER = '831010149999'

const server = serverForTests(ADVISER.ic)

const BEGINNING = '1970-01-01 00:00:00'

const syncContacts = async (
  request: { lastSyncDate?: string; leadsCustomers?: unknown[]; salesPersonId?: string } = {},
) =>
  (
    await server.ask('POST', 'php/tulmPlus/syncLeadsCustomers', {
      lastSyncDate: BEGINNING,
      leadsCustomers: [],
      salesPersonId: null,
      ...request,
    })
  ).leadsCustomers as Record<string, unknown>[]

const syncCompanies = async (leadsCustomers: unknown[] = []) =>
  (await server.ask('POST', 'php/CSM/syncCorporateProspect', { lastSyncDate: null, leadsCustomers })).leadsCustomers

const syncActivities = (leadActivities: unknown[] = [], lastSyncDate: string | null = null) =>
  server.ask('POST', 'php/syncLeadActivities', { leadActivities, lastSyncDate })

const syncInterests = (leadInterests: unknown[] = [], lastSyncDate: string | null = null) =>
  server.ask('POST', 'php/syncLeadInterests', { lastSyncDate, leadInterests })

const secondOf = (date = new Date()) => format(date, TIME)
const owners = (rows: Record<string, unknown>[]) => [...new Set(rows.map(({ salesPersonId }) => salesPersonId))]

test('every row is a whole record of the app, each field of its kind', async () => {
  await server.actAs(MANAGER.ic)
  const unassigned = await server.ask('GET', 'java/leads/unassigned')
  const assigned = await server.ask('GET', 'java/leads/assigned')
  const contacts = await syncContacts()
  const activities = await syncActivities()
  await server.actAs(CORPORATE_ADVISER)

  const lists: [AnyMapper, unknown[]][] = [
    [LeadCustomerEnt, contacts],
    [LeadCustomerAssignEnt, unassigned.customerLead],
    [LeadCustomerAssignEnt, assigned.customerLead],
    [CorporateLeadCustomerEnt, await syncCompanies()],
    [LeadActivityEnt, activities.leadActivities],
    [LeadActivityEnt, (await syncActivities()).corporateLeadActivities],
    [LeadInterestEnt, (await syncInterests()).corporateLeadInterests],
  ]
  for (const [mapper, rows] of lists) {
    expect(rows, mapper.entityName).not.toHaveLength(0)
    expect(rows.map((row) => mapper.toJson(mapper.toEntity(row)))).toEqual(rows)
  }
})

/** As the form makes it. */
const contact = LeadCustomerEnt.toJson(
  LeadCustomerEnt.newInstance({
    leadId: 'new-1',
    salesPersonId: ADVISER.userId,
    firstName: 'José',
    lastName: '陈',
    leadStatus: 'HOT',
    status: '1',
    createdDate: new Date(2001, 1, 1),
    modifiedDate: new Date(2001, 1, 1),
  }),
)

describe('an uploaded contact', () => {
  test('comes back with the times of the server, also for a device whose clock is ahead', async () => {
    const before = secondOf()
    const tomorrow = secondOf(new Date(Date.now() + 86_400_000))
    const answer = await syncContacts({ lastSyncDate: tomorrow, leadsCustomers: [contact] })

    const time = expect.any(String)
    expect(answer).toEqual([{ ...contact, createdDate: time, modifiedDate: time, convertedDate: time }])
    for (const key of ['createdDate', 'modifiedDate', 'convertedDate']) {
      expect(String(answer[0]?.[key]) >= before && String(answer[0]?.[key]) <= secondOf()).toBe(true)
    }
    expect(await syncContacts({ lastSyncDate: before })).toEqual(answer)
  })

  test('replaces the stored one whole, nulls included', async () => {
    const known = (await syncContacts()).find(({ email, convertedDate }) => email && convertedDate)
    const sent = { ...contact, leadId: known?.leadId }
    await syncContacts({ leadsCustomers: [sent] })

    const stored = (await syncContacts()).find(({ leadId }) => leadId === known?.leadId)
    expect(stored).toMatchObject({ email: null, firstName: 'José', createdDate: known?.createdDate })
  })

  test('belongs to its adviser, named by user id or identity number', async () => {
    const [stored] = await syncContacts({
      lastSyncDate: secondOf(),
      leadsCustomers: [{ ...contact, salesPersonId: ADVISER.ic }],
    })
    expect(stored?.salesPersonId).toBe(ADVISER.userId)
  })

  test('is marked as electric while all models that it names are, whatever the device says', async () => {
    for (const [interestedModelsM, mark] of [
      [null, null],
      [['Kilat'], true],
      [[], true],
      [['Kilat', 'Banjaran'], false],
      [['18', 'Kilat'], true],
      [['15'], false],
      [[], false],
    ] as const) {
      const sent = { ...contact, interestedModelsM, evStatus: !mark }
      const [stored] = await syncContacts({ lastSyncDate: secondOf(), leadsCustomers: [sent] })
      expect(stored, `${interestedModelsM}`).toMatchObject({ leadId: contact.leadId, evStatus: mark })
    }
  })

  test('that is deleted is in the next delta of other devices', async () => {
    const [known] = await syncContacts()
    const before = secondOf()
    await syncContacts({ leadsCustomers: [{ ...known, status: '0' }] })

    await server.actAs(MANAGER.ic)
    expect(await syncContacts({ lastSyncDate: before })).toMatchObject([{ leadId: known?.leadId, status: '0' }])
  })
})

test('a delta is empty when nothing has changed', async () => {
  const now = secondOf()
  expect(await syncContacts({ lastSyncDate: now })).toEqual([])
  expect(await syncActivities([], now)).toMatchObject({ leadActivities: [], corporateLeadActivities: [] })
  expect(await syncInterests([], now)).toMatchObject({ leadInterests: [], corporateLeadInterests: [] })
})

test('advisers see their own contacts, managers their team’s or those of one adviser', async () => {
  expect(owners(await syncContacts())).toEqual([ADVISER.userId])
  expect(await syncContacts({ salesPersonId: OTHER_ADVISER.userId })).toEqual([])

  await server.actAs(MANAGER.ic)
  const team = await syncContacts()
  expect(owners(team)).toEqual(expect.arrayContaining([ADVISER.userId, OTHER_ADVISER.userId]))
  for (const id of [OTHER_ADVISER.userId, OTHER_ADVISER.ic]) {
    expect(await syncContacts({ salesPersonId: id })).toEqual(
      team.filter(({ salesPersonId }) => salesPersonId === OTHER_ADVISER.userId),
    )
  }

  await server.actAs(OTHER_DEALERS_ADVISER)
  const others = await syncContacts()
  expect(others.length).toBeGreaterThan(5)
  expect(team.filter(({ leadId }) => others.some((other) => other.leadId === leadId))).toEqual([])
})

describe('activities and interests', () => {
  const today = secondOf().slice(0, 10)

  test('there is something to do today', async () => {
    const { leadActivities } = await syncActivities()
    const planned = leadActivities.filter(({ activityDate }: Activity) => activityDate?.startsWith(today))
    expect(planned.length).toBeGreaterThan(1)
  })

  test('come back on the side of people or of companies, as their contact stands', async () => {
    await server.actAs(CORPORATE_ADVISER)
    const [[person], [company]] = [await syncContacts(), await syncCompanies()]
    const now = secondOf()
    const activity = (leadId: unknown) =>
      LeadActivityEnt.toJson(LeadActivityEnt.newInstance({ leadActivityId: `to ${leadId}`, leadId: String(leadId) }))
    const interest = (leadId: unknown) =>
      LeadInterestEnt.toJson(LeadInterestEnt.newInstance({ leadInterestId: `of ${leadId}`, leadId: String(leadId) }))

    expect(await syncActivities([activity(person?.leadId), activity(company.leadId)], now)).toMatchObject({
      leadActivities: [{ leadId: person?.leadId, modifiedDate: expect.stringContaining(today) }],
      corporateLeadActivities: [{ leadId: company.leadId }],
    })
    expect(await syncInterests([interest(person?.leadId), interest(company.leadId)], now)).toMatchObject({
      leadInterests: [{ leadId: person?.leadId }],
      corporateLeadInterests: [{ leadId: company.leadId }],
    })
  })
})

describe('leads', () => {
  const unassigned = async () => (await server.ask('GET', 'java/leads/unassigned')).customerLead
  const done = { success: true, message: 'Assigned successfully', data: null }
  const post = async (path: string, body: unknown) => (await server.call('POST', `/api/java/${path}`, body)).body

  beforeEach(async () => {
    await server.actAs(MANAGER.ic)
  })

  test('reach the adviser whom the manager chooses', async () => {
    const [lead, ...rest] = await unassigned()
    const before = secondOf()
    expect(await post('leads/assign', { salesPersonId: ADVISER.userId, leadId: [lead.leadId] })).toEqual(done)
    expect(await unassigned()).toEqual(rest)

    await server.actAs(ADVISER.ic)
    const news = await syncContacts({ lastSyncDate: before })
    expect(news).toMatchObject([{ leadId: lead.leadId, assignedBy: MANAGER.userId, convertedDate: null }])

    // Dealing with the lead makes it a prospect, unless it was no use.
    const [lost] = await syncContacts({
      leadsCustomers: [{ ...news[0], leadStatus: 'NO RESPONSE' }],
      lastSyncDate: secondOf(),
    })
    expect(lost?.convertedDate).toBeNull()
    const [won] = await syncContacts({ leadsCustomers: [{ ...news[0], leadStatus: 'WARM' }], lastSyncDate: secondOf() })
    expect(won?.convertedDate).toEqual(won?.modifiedDate)

    // A form knows nothing of managers.
    await syncContacts({ leadsCustomers: [{ ...contact, leadId: lead.leadId, leadStatus: 'KIV' }] })
    const changed = (await syncContacts()).find(({ leadId }) => leadId === lead.leadId)
    expect(changed).toMatchObject({ assignedBy: MANAGER.userId, convertedDate: won?.convertedDate })
  })

  test('can be spread over the advisers at once', async () => {
    const leads = await unassigned()
    expect(leads.length).toBeGreaterThan(3)
    expect(await post('leads/auto-assign', null)).toEqual(done)
    expect(await unassigned()).toEqual([])

    const ids = leads.map(({ leadId }: { leadId: string }) => leadId)
    const assigned = (await syncContacts()).filter(({ leadId }) => ids.includes(leadId))
    expect(assigned).toHaveLength(leads.length)
    expect(owners(assigned).length).toBeGreaterThan(1)
    // Only one of the dealer's advisers may sell electric cars.
    expect(owners(assigned.filter(({ evStatus }) => evStatus))).toEqual([OTHER_ADVISER.userId])
    expect(await post('leads/auto-assign', null)).toMatchObject({ success: false })
  })

  test('for electric cars go to anybody where nobody may sell them', async () => {
    await server.actAs(HEAD_OFFICE_MANAGER)
    const electric = (await unassigned()).filter(
      ({ evStatus, salesPersonId }: Record<string, unknown>) => evStatus && salesPersonId !== MANAGER.userId,
    )
    expect(electric).not.toHaveLength(0)
    await post('leads/auto-assign', null)
    expect(await unassigned()).toEqual([])
  })

  test('stay where they are when one of them or the adviser is unknown, or an adviser asks', async () => {
    const leads = await unassigned()
    const request = { salesPersonId: ADVISER.userId, leadId: [leads[0].leadId] }
    expect(await post('leads/assign', { ...request, leadId: [...request.leadId, 'unknown'] })).toMatchObject({
      success: false,
    })
    expect(await post('leads/assign', { ...request, salesPersonId: '1' })).toMatchObject({ success: false })
    await server.actAs(ADVISER.ic)
    expect(await post('leads/assign', request)).toMatchObject({ success: false })
    await server.actAs(MANAGER.ic)
    expect(await unassigned()).toEqual(leads)
  })
})
