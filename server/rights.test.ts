import { expect, test } from 'vitest'
import {
  ADVISER,
  CORPORATE_ADVISER,
  MANAGER,
  OTHER_DEALERS_ADVISER,
  SELLS_ELECTRIC_CARS,
  TOP_MANAGEMENT,
} from '../tests/users'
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
const sendContacts = (...leadsCustomers: object[]) =>
  post('tulmPlus/syncLeadsCustomers', { leadsCustomers, salesPersonId: null, ...since })
const sendActivities = (...leadActivities: object[]) => post('syncLeadActivities', { leadActivities, ...since })
const sendInterests = (...leadInterests: object[]) => post('syncLeadInterests', { leadInterests, ...since })

async function sendSignature({ bookingId = '' }: Record<string, string>) {
  const body = new FormData()
  for (const id of [bookingId, bookingId]) body.append('bookingId', id)
  body.append('signature', new File(['forged'], 'signature.png'))
  const address = `${server.origin}/api/php/uploadBookingNricSignature`
  return { body: await (await fetch(address, { method: 'POST', headers: server.headers, body })).json() }
}

const isSingle = ({ fleetId }: Record<string, string>) => !fleetId
const isRegistered = (row: Record<string, string>) => isSingle(row) && row.bookingStatus === 'REG'
const isOpen = ({ bookingStatus = '' }: Record<string, string>) =>
  ['TULM_WAIT', 'TULM_SM_REJECTED'].includes(bookingStatus)

type Write = [what: string, write: () => Promise<{ body: unknown }>]

/** Refused to who sees it as well as to who does not. */
const OF_A_COLLEAGUE: Write[] = [
  ['a colleague’s contact', async () => sendContacts({ ...(await theirs('contacts')), status: '0' })],
  ['an activity of theirs', async () => sendActivities({ ...(await theirs('activities')), status: '0' })],
  [
    'an interest of theirs',
    async () => {
      const interests = new Map((await rowsOf('interests')).map((interest) => [interest.leadId, interest]))
      const { leadId } = await theirs('contacts', (contact) => interests.has(contact.leadId))
      return sendInterests({ ...interests.get(leadId), status: '0' })
    },
  ],
  ['a colleague’s booking', async () => sendBookings(await theirs('bookings', (row) => isSingle(row) && isOpen(row)))],
  [
    'a car into a colleague’s fleet',
    async () => {
      const { fleetId } = await theirs('bookings', (row) => !isSingle(row) && isOpen(row))
      return sendBookings({ bookingId: 'new', fleetId })
    },
  ],
  ['a colleague’s customer’s signature', async () => sendSignature(await theirs('bookings', isOpen))],
  [
    'a colleague’s contact as a company',
    async () => {
      const { leadId } = await theirs('contacts')
      return post('CSM/syncCorporateProspect', { leadsCustomers: [{ leadId }], ...since })
    },
  ],
  ['a colleague’s quotation', async () => post('quotations', await theirs('quotations'))],
  [
    'a colleague’s quotation as a change',
    async () => post(`updateQuotations?quotationId=${(await theirs('quotations')).quotationId}`, {}),
  ],
]

test.each<Write>([
  ...OF_A_COLLEAGUE,
  ...OF_A_COLLEAGUE.map(([what, write]): Write => {
    return [
      `${what}, whatever they see`,
      async () => {
        await server.actAs(TOP_MANAGEMENT)
        return write()
      },
    ]
  }),
  ['a booking that was decided on', async () => sendBookings(await find('bookings', ADVISER, isRegistered))],
  [
    'a decision on a car that is registered',
    async () => {
      const { bookingId } = await find('bookings', ADVISER, isRegistered)
      await server.actAs(MANAGER)
      return post('sm/rejectBooking', { bookingId, reason: 'Too late' })
    },
  ],
  ['a contact that stops the manager’s list', () => sendContacts({ leadId: 'new', purchaseIntention: 'x' })],
  ['a booking of no date', () => sendBookings({ bookingId: 'good' }, { bookingId: 'new', bookingDate: 'yesterday' })],
  ['a price that is none', () => sendBookings({ bookingId: 'new', bookingPrice: { discount: ['x'] } })],
  ['a quotation of no amount', () => post('quotations', { quotationId: 'new', discount: { x: 'x' } })],
  ['an endless text', () => sendBookings({ bookingId: 'new', callingName: 'x'.repeat(100_001) })],
  ['a signature after the decision', async () => sendSignature(await find('bookings', ADVISER, isRegistered))],
  ['a colleague’s booking form', async () => post('bookings/resendBForm', await theirs('bookings', isSingle))],
  [
    'one activity of nobody, and one of a colleague’s contact',
    async () => {
      const { leadId } = await theirs('contacts')
      return sendActivities({ leadActivityId: 'good' }, { leadActivityId: 'new', leadId })
    },
  ],
])('nobody writes %s, and the answer says why', async (_, write) => {
  const all = async () =>
    Promise.all(
      (['bookings', 'bookingPictures', 'contacts', 'companies', 'activities', 'interests', 'quotations'] as const).map(
        rowsOf,
      ),
    )
  const before = await all()
  expect((await write()).body).toMatchObject({ success: false, message: expect.stringMatching(/\w/) })
  expect(await all()).toEqual(before)
})

test('who only sees a customer can book, plan and note for them, and change that', async () => {
  const { leadId } = await theirs('contacts')
  const writeAll = async (status: string) => {
    const answers = [
      await sendBookings({ bookingId: 'new', leadId, status }),
      await sendActivities({ leadActivityId: 'new', leadId, status }),
      await sendInterests({ leadInterestId: 'new', leadId, status }),
    ]
    return answers.map(({ body }) => body.success)
  }
  await server.actAs(TOP_MANAGEMENT)
  expect(await writeAll('1')).toEqual([true, true, true])
  expect(await writeAll('0')).toEqual([true, true, true])
  // The customer’s adviser has a say in what concerns the customer, their manager in all of it.
  await server.actAs(SELLS_ELECTRIC_CARS)
  expect(await writeAll('1')).toEqual([false, true, true])
})

test('a customer’s papers are shown to who may see the booking', async () => {
  const booking = await theirs('bookings')
  const load = async (file: string, headers = server.headers) =>
    (await fetch(`${server.origin}/api/images/bookings/${booking.bookingId}/${file}.png`, { headers })).status
  expect([await load('nric_front'), await load('nric_front', {}), await load('none')]).toEqual([403, 403, 403])
  for (const username of [OTHER_DEALERS_ADVISER, SELLS_ELECTRIC_CARS, MANAGER, TOP_MANAGEMENT]) {
    await server.actAs(username)
    const isShown = username !== OTHER_DEALERS_ADVISER
    expect([await load('nric_front'), await load('none')]).toEqual(isShown ? [200, 404] : [403, 403])
  }
  await server.call('PUT', '/dev/data/sessions', [])
  expect(await load('nric_front')).toBe(403)
})

test('what no record knows is not stored, and nothing else gets lost', async () => {
  const bookingPrice = { sellingPrice: '98000.00', modifiedDate: '2026-05-05T10:00:00' }
  await sendBookings({ bookingId: 'new', callingName: 'Siti', extra: 1, bookingPrice: { ...bookingPrice, extra: [1] } })
  await sendContacts({ leadId: 'new', interestedModelsM: ['Cemara'], extra: { more: 1 } })
  const [booking, contact] = [(await rowsOf('bookings')).at(-1), (await rowsOf('contacts')).at(-1)]
  expect(booking).toMatchObject({ callingName: 'Siti', bookingPrice })
  expect(contact).toMatchObject({ leadId: 'new', interestedModelsM: ['Cemara'] })
  expect(JSON.stringify([booking, contact])).not.toContain('extra')
})

test('whatever a device says, what it enters is its user’s and waits for the manager', async () => {
  const claimed = { salesPersonId: SELLS_ELECTRIC_CARS, bookingStatus: 'TULM_SM_APPROVED' }
  await sendBookings({ bookingId: 'single', ...claimed }, { bookingId: 'car-1', fleetId: 'fleet', ...claimed })
  const lead = { leadId: 'new', assignedBy: '1006', assignedByName: 'Mei Xuan', assignedDate: '2026-05-05 10:00:00' }
  const nobody = { assignedBy: null, assignedByName: null, assignedDate: null }
  for (const _ of ['new', 'sent again']) {
    await sendContacts({ ...lead, ...claimed })
    expect((await rowsOf('contacts')).at(-1)).toMatchObject({ leadId: 'new', salesPersonId: '1001', ...nobody })
  }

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
