import { expect, test } from 'vitest'
import { ADVISER, CORPORATE_ADVISER, MANAGER, SELLS_ELECTRIC_CARS } from '../tests/users'
import type { Data } from './Data'
import type { Booking } from './data/bookings'
import { serverForTests } from './TestClient'

const server = serverForTests(ADVISER)

const since = { lastSyncDate: '2099-01-01 00:00:00' }
const rowsOf = async (name: keyof Data): Promise<Record<string, string>[]> =>
  (await server.call('GET', `/dev/data/${name}`)).body

/** A colleague's, or the user's own, by the name that the collection has for its owner. */
async function find(name: keyof Data, owner: string, isWanted: (row: Record<string, string>) => boolean = () => true) {
  const users = await rowsOf('users')
  const { userId, icNumber } = users.find(({ username }) => username === owner) ?? {}
  const isOwned = ({ salesPersonId, salePersonId = salesPersonId }: Record<string, string>) =>
    salePersonId === userId || salePersonId === icNumber
  const found = (await rowsOf(name)).find((row) => isOwned(row) && isWanted(row))
  if (!found) throw new Error(`The sample data have no such row among the ${name}`)
  return found
}
const theirs = (name: keyof Data, isWanted?: (row: Record<string, string>) => boolean) =>
  find(name, SELLS_ELECTRIC_CARS, isWanted)

const post = (path: string, body: unknown) => server.call('POST', `/api/php/${path}`, body)
const sendBookings = (...bookings: object[]) => post('syncBookings', { bookings, ...since })

async function sendSignature({ bookingId = '' }: Record<string, string>) {
  const body = new FormData()
  for (const id of [bookingId, bookingId]) body.append('bookingId', id)
  body.append('signature', new File(['forged'], 'signature.png'))
  const address = `${server.origin}/api/php/uploadBookingNricSignature`
  return { body: await (await fetch(address, { method: 'POST', headers: server.headers, body })).json() }
}

const isSingle = ({ fleetId }: Record<string, string>) => !fleetId
const isRegistered = (row: Record<string, string>) => isSingle(row) && row.bookingStatus === 'REG'

test.each<[string, () => Promise<{ body: unknown }>]>([
  ['a colleague’s booking', async () => sendBookings(await theirs('bookings', isSingle))],
  [
    'a car into a colleague’s fleet',
    async () => {
      const { fleetId } = await theirs('bookings', (row) => !isSingle(row))
      return sendBookings({ bookingId: 'new', fleetId })
    },
  ],
  ['a booking that was decided on', async () => sendBookings(await find('bookings', ADVISER, isRegistered))],
  [
    'a decision on a car that is registered',
    async () => {
      const { bookingId } = await find('bookings', ADVISER, isRegistered)
      await server.actAs(MANAGER)
      return post('sm/rejectBooking', { bookingId, reason: 'Too late' })
    },
  ],
  [
    'a contact that stops the manager’s list',
    () =>
      post('tulmPlus/syncLeadsCustomers', { leadsCustomers: [{ leadId: 'new', purchaseIntention: 'x' }], ...since }),
  ],
  ['a booking of no date', () => sendBookings({ bookingId: 'good' }, { bookingId: 'new', bookingDate: 'yesterday' })],
  ['an endless text', () => sendBookings({ bookingId: 'new', callingName: 'x'.repeat(100_001) })],
  ['a colleague’s customer’s signature', async () => sendSignature(await theirs('bookings'))],
  ['a signature after the decision', async () => sendSignature(await find('bookings', ADVISER, isRegistered))],
  ['a colleague’s booking form', async () => post('bookings/resendBForm', await theirs('bookings', isSingle))],
  [
    'a colleague’s contact as a company',
    async () => {
      const { leadId } = await theirs('contacts')
      return post('CSM/syncCorporateProspect', { leadsCustomers: [{ leadId }], ...since })
    },
  ],
  [
    'one activity of nobody, and one of a colleague’s contact',
    async () => {
      const { leadId } = await theirs('contacts')
      const leadActivities = [{ leadActivityId: 'good' }, { leadActivityId: 'new', leadId }]
      return post('syncLeadActivities', { leadActivities, ...since })
    },
  ],
  ['a colleague’s quotation', async () => post('quotations', await theirs('quotations'))],
  [
    'a colleague’s quotation as a change',
    async () => post(`updateQuotations?quotationId=${(await theirs('quotations')).quotationId}`, {}),
  ],
])('nobody writes %s, and the answer says why', async (_, write) => {
  const all = async () =>
    Promise.all(
      (['bookings', 'bookingPictures', 'contacts', 'companies', 'activities', 'quotations'] as const).map(rowsOf),
    )
  const before = await all()
  expect((await write()).body).toMatchObject({ success: false, message: expect.stringMatching(/\w/) })
  expect(await all()).toEqual(before)
})

test('whatever a device says, what it enters is its user’s and waits for the manager', async () => {
  const claimed = { salesPersonId: SELLS_ELECTRIC_CARS, bookingStatus: 'TULM_SM_APPROVED' }
  await sendBookings({ bookingId: 'single', ...claimed }, { bookingId: 'car-1', fleetId: 'fleet', ...claimed })
  const leadsCustomers = [{ leadId: 'new', ...claimed }]
  await post('tulmPlus/syncLeadsCustomers', { leadsCustomers, salesPersonId: null, ...since })
  expect((await rowsOf('contacts')).at(-1)).toMatchObject({ leadId: 'new', salesPersonId: '1001' })

  await server.actAs(MANAGER)
  await sendBookings({ bookingId: 'car-1', fleetId: 'fleet' }, { bookingId: 'car-2', fleetId: 'fleet' })
  const stored = (await rowsOf('bookings')).slice(-3) as unknown as Booking[]
  expect(stored.map((row) => [row.bookingId, row.salesPersonId, row.bookingStatus])).toEqual(
    ['single', 'car-1', 'car-2'].map((id) => [id, ADVISER, 'TULM_WAIT']),
  )
})

test('an adviser of corporate sales cannot approve a quotation by taking the other advisers’ call', async () => {
  await server.actAs(CORPORATE_ADVISER)
  await server.ask('POST', 'php/quotations', { quotationId: 'new', modelTypeCode: 'CM15AV' })
  expect((await rowsOf('quotations')).at(-1)).toMatchObject({ quotationId: 'new', quotationStatus: 'PENDING APPROVAL' })
})

test('whatever id somebody gives a quotation, it replaces none of the next ones', async () => {
  await server.ask('POST', 'php/quotations', { quotationId: String(Number.MAX_SAFE_INTEGER) })
  await server.actAs(CORPORATE_ADVISER)
  const names = ['first', 'second', 'third']
  for (const callingName of names) await server.ask('POST', 'php/CSM/quotations', { callingName })
  expect((await rowsOf('quotations')).slice(-3).map(({ callingName }) => callingName)).toEqual(names)
})
