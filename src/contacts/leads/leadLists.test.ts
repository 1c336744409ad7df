// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { LeadService } from '../../api/LeadService'
import { type LeadCustomerAssign, LeadCustomerAssignEnt } from '../../api/leadAssignment'
import { ProfileEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { SADBEnt } from '../../db/dealers'
import { ModelGroupDBEnt } from '../../db/vehicles'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { SyncBloc } from '../../sync/SyncBloc'
import { getSAListing } from './getSAListing'
import { getCustomerLeads, getLeads } from './leadLists'

const LEADS: Partial<LeadCustomerAssign>[] = [
  { leadId: 'siti', firstName: 'Siti', lastName: 'Aminah', leadStatus: 'hot', interestedModelsMs: '7, Merak' },
  { leadId: 'danish', callingName: 'Danish', leadStatus: 'WARM', evStatus: true },
  { leadId: 'kavitha', firstName: 'Kavitha', callingName: 'Vitha', leadStatus: 'NOTINTERESTED' },
  { leadId: 'nobody' },
]
const answer = (leads: Partial<LeadCustomerAssign>[]) =>
  succeeded({ customerLead: leads.map((lead) => LeadCustomerAssignEnt.newInstance(lead)) })

const unassigned = vi.spyOn(LeadService, 'getUnAssignedLeadsList')
const assigned = vi.spyOn(LeadService, 'getAssignedLeadsList')

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  await database().transaction(async (rows) => {
    await rows.saveList(ModelGroupDBEnt, [ModelGroupDBEnt.newInstance({ modelGroupId: '7', modelGroupDesc: 'Kilat' })])
    await rows.saveList(SADBEnt, [
      SADBEnt.newInstance({ userId: 'lim', profile: ProfileEnt.newInstance({ name: 'Lim' }) }),
    ])
  })
})
beforeEach(() => {
  unassigned.mockResolvedValue(answer(LEADS))
  // The server's news of a new adviser come while the leads are on their way.
  vi.spyOn(SyncBloc, 'syncSA').mockImplementation(async () => {
    const profile = ProfileEnt.newInstance({ name: 'Nurul' })
    await database().save(SADBEnt, SADBEnt.newInstance({ userId: 'new', profile }))
    return succeeded()
  })
})

const idsOf = (list: { items: readonly { lead: { id: string } }[] }) => list.items.map(({ lead }) => lead.id)

test('new leads stand by their first names, and have all that can be shown', async () => {
  const list = getLeads('unassigned', new SearchKeywordBean())
  await list.reload()
  expect(idsOf(list)).toEqual(['nobody', 'danish', 'kavitha', 'siti'])
  expect(list.items.map(({ lead }) => lead.fullName)).toEqual(['', 'Danish', 'Kavitha', 'Siti Aminah'])
  expect(list.items.map(({ lead }) => lead.interestedModel)).toEqual(['-', '-', '-', 'Kilat, Merak'])
})

test.each([
  ['siti am', 'all', 'ALL', ['siti']],
  ['vitha', null, 'ALL', ['kavitha']],
  ['KAVI', null, 'ALL', ['kavitha']],
  ['', 'HOT', 'ALL', ['siti']],
  ['', 'NOT INTERESTED', 'ALL', ['kavitha']],
  ['', 'all', 'EV', ['danish']],
  ['', 'WARM', 'NON_EV', []],
])('the search for "%s" with the status %s and the cars %s', async (keyword, filter, value, expected) => {
  const wanted = new SearchKeywordBean()
  const list = getLeads('unassigned', wanted, { label: value, value })
  await list.reload()
  Object.assign(wanted, { keyword, filter })
  list.chooseAgain()
  expect(idsOf(list)).toEqual(expected)
})

test('assigned leads name their advisers, also new ones, who can be searched', async () => {
  const given = { firstName: 'Tan' }
  assigned.mockResolvedValue(
    answer([
      { ...given, leadId: 'old', salesPersonId: 'lim', assignedDate: new Date(2027, 1, 1) },
      { ...given, leadId: 'elsewhere', salesPersonId: 'other dealer', assignedDate: new Date(2027, 1, 2) },
      { ...given, leadId: 'latest', salesPersonId: 'new', assignedDate: new Date(2027, 1, 3) },
    ]),
  )
  const wanted = new SearchKeywordBean()
  const list = getLeads('assigned', wanted)
  await list.reload()
  expect(list.items.map(({ lead, assignedTo }) => [lead.id, assignedTo])).toEqual([
    ['latest', 'Nurul'],
    ['old', 'Lim'],
  ])
  wanted.keyword = 'lim'
  list.chooseAgain()
  expect(idsOf(list)).toEqual(['old'])
})

test('a phone that has no advisers yet does not call the assigned leads none', async () => {
  assigned.mockResolvedValue(answer([{ leadId: 'given', salesPersonId: 'nobody here' }]))
  vi.spyOn(SyncBloc, 'syncSA').mockResolvedValue(failed('No internet connection found'))
  const list = getLeads('assigned', new SearchKeywordBean())
  await list.reload()
  expect(list).toMatchObject({ items: [], failure: 'No internet connection found' })
})

test('assigned leads do not wait for the news of advisers whom the phone has', async () => {
  await database().transaction((rows) => rows.synced(SADBEnt, { askedAt: Date.now(), changesUpTo: null }))
  assigned.mockResolvedValue(answer([{ leadId: 'given', salesPersonId: 'lim' }]))
  vi.spyOn(SyncBloc, 'syncSA').mockReturnValue(new Promise(() => {}))
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const list = getLeads('assigned', new SearchKeywordBean())
  list.reload()
  await vi.advanceTimersByTimeAsync(3000)
  vi.useRealTimers()
  await vi.waitFor(() => expect(idsOf(list)).toEqual(['given']))
})

test('a tick lasts as long as the server lists the lead, whatever the search hides', async () => {
  const wanted = new SearchKeywordBean()
  const list = getCustomerLeads(wanted)
  await list.reload()
  for (const id of ['siti', 'danish']) list.checkedMap.set(id, true)
  wanted.keyword = 'danish'
  list.chooseAgain()
  unassigned.mockResolvedValueOnce(failed('No internet connection found'))
  expect(await list.refresh()).toBe(false)
  expect([[...list.checkedMap.keys()], idsOf(list)]).toEqual([['siti', 'danish'], ['danish']])

  unassigned.mockResolvedValueOnce(answer(LEADS.filter(({ leadId }) => leadId !== 'danish')))
  await list.refresh()
  expect([[...list.checkedMap.keys()], idsOf(list)]).toEqual([['siti'], []])
})

test('advisers of one name are told apart by their numbers, also among those found', async () => {
  const people = [
    ['Goh Mei', '012-1'],
    ['Ali', '012-2'],
    ['goh mei ', '012-3'],
  ]
  const rows = people.map(([name, mobileNumber]) =>
    SADBEnt.newInstance({ userId: mobileNumber, profile: ProfileEnt.newInstance({ name, mobileNumber }) }),
  )
  await database().transaction((all) => all.saveList(SADBEnt, rows))
  const search = new SearchKeywordBean()
  const list = getSAListing(search)
  const numbers = async () => {
    await list.reload()
    return list.items.flatMap(({ mobileNumber }) => mobileNumber ?? [])
  }
  expect(await numbers()).toEqual(['012-1', '012-3'])
  search.keyword = 'ali'
  expect(await numbers()).toEqual([])
})
