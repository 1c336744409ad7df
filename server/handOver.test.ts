import { format } from 'date-fns'
import { expect, test } from 'vitest'
import {
  ADVISER,
  CORPORATE_ADVISER,
  CORPORATE_MANAGER,
  MANAGER,
  OTHER_DEALERS_ADVISER,
  SELLS_ELECTRIC_CARS,
} from '../tests/users'
import { serverForTests } from './TestClient'
import { TIME } from './times'

type Row = Record<string, unknown>

const server = serverForTests()

test.each([
  ['contacts', 'tulmPlus/syncLeadsCustomers', 'leadsCustomers', 'leadId', 'userId', ADVISER, SELLS_ELECTRIC_CARS],
  [
    'companies',
    'CSM/syncCorporateProspect',
    'leadsCustomers',
    'leadId',
    'userId',
    CORPORATE_ADVISER,
    CORPORATE_MANAGER,
  ],
  ['bookings', 'syncBookings', 'bookings', 'bookingId', 'icNumber', ADVISER, SELLS_ELECTRIC_CARS],
] as const)(
  'who had one of the %s that was given away learns its id alone, and cannot take it back',
  async (...row) => {
    const [name, path, list, id, naming, before, after] = row
    const { body: users } = await server.call('GET', '/dev/data/users')
    const all = async (): Promise<Row[]> => (await server.call('GET', `/dev/data/${name}`)).body
    const ownerId = (username: string) => users.find((user: Row) => user.username === username)[naming]
    const since = format(new Date(), TIME)
    const sync = async (username: string, sent: Row[] = []) => {
      await server.actAs(username)
      const answer = await server.call('POST', `/api/php/${path}`, {
        [list]: sent,
        lastSyncDate: since,
        salesPersonId: null,
      })
      return answer.body.data?.[list] ?? answer.body
    }

    const rows = await all()
    // A booking that was decided on can be sent by nobody any more.
    const isOpen = ({ convertedDate, fleetId, bookingStatus = 'TULM_WAIT' }: Row) =>
      convertedDate !== null && !fleetId && bookingStatus === 'TULM_WAIT'
    const own = rows.find((each) => each.salesPersonId === ownerId(before) && isOpen(each)) ?? {}
    const given = { ...own, salesPersonId: ownerId(after) }
    await server.call(
      'PUT',
      `/dev/data/${name}`,
      rows.map((each) => (each === own ? given : each)),
    )

    expect(await sync(OTHER_DEALERS_ADVISER)).toEqual([])
    expect(await sync(before)).toEqual([{ [id]: own[id], status: '0' }])
    expect(await sync(after)).toEqual([{ ...given, modifiedDate: expect.any(String) }])

    const stored = await all()
    expect(await sync(before, [own])).toMatchObject({
      success: false,
      message: expect.stringContaining('somebody else'),
    })
    expect(await all()).toEqual(stored)
    expect(await sync(after, [own])).toMatchObject([{ [id]: own[id], salesPersonId: ownerId(after) }])
  },
)

test.each([
  ['activities', 'syncLeadActivities', 'leadActivities', 'leadActivityId'],
  ['interests', 'syncLeadInterests', 'leadInterests', 'leadInterestId'],
])('the %s of a contact go along, and only who has it now adds to them', async (name, path, list, id) => {
  const contacts: Row[] = (await server.call('GET', '/dev/data/contacts')).body
  const rows: Row[] = (await server.call('GET', `/dev/data/${name}`)).body
  const isOwn = ({ leadId }: Row) => contacts.some((each) => each.leadId === leadId && each.salesPersonId === '1001')
  const leadId = rows.find(isOwn)?.leadId
  const known = rows.filter((row) => row.leadId === leadId).map((row) => row[id])
  const lastSyncDate = format(new Date(), TIME)
  await server.actAs(MANAGER)
  await server.ask('POST', 'java/leads/assign', { salesPersonId: '1003', leadId: [leadId] })

  const add = async (username: string) => {
    await server.actAs(username)
    const sent = { [id]: 'added', leadId, salesPersonId: null }
    return (await server.call('POST', `/api/php/${path}`, { [list]: [sent], lastSyncDate })).body
  }
  await server.actAs(ADVISER)
  const { body } = await server.call('POST', `/api/php/${path}`, { [list]: [], lastSyncDate: '1970-01-01 00:00:00' })
  expect(body.data[list].filter((row: Row) => row.leadId === leadId)).toEqual([])
  expect(await add(ADVISER)).toMatchObject({ success: false, message: expect.stringContaining('somebody else') })
  const { data } = await add(SELLS_ELECTRIC_CARS)
  expect(data[list].map((row: Row) => row[id])).toEqual([...known, 'added'])
})
