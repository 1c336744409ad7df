import { format, subYears } from 'date-fns'
import { beforeEach, describe, expect, test } from 'vitest'
import { FleetBookingRequestEnt } from '../src/api/FleetBookingRequest'
import {
  emptyNormalBookingRequest,
  type NormalBookingRequest,
  NormalBookingRequestEnt,
} from '../src/api/NormalBookingRequest'
import { BookingStatus } from '../src/model/BookingStatus'
import { readStoredPrice } from '../src/vehicles/price/storedPrice'
import type { Booking } from './data/bookings'
import { serverForTests } from './TestClient'
import { TIME_T } from './times'

const ADVISER = { ic: '900101145678', userId: '1001' }
const OTHER_ADVISER = '951212141133'
const MANAGER = { ic: '850303142222', userId: '1006' }
const OTHER_DEALERS_ADVISER = '930113011144'
const HEAD_OFFICE_MANAGER = '831010149999'

/** This month, a year ago. */
const LAST_YEAR = format(subYears(new Date(), 1), 'yyyy-MM')

const server = serverForTests(ADVISER.ic)

const post = async (path: string, body: unknown) => (await server.call('POST', `/api/${path}`, body)).body
const nowT = () => format(new Date(), TIME_T)

async function syncBookings(bookings: unknown[] | null = null, lastSyncDate: string | null = null): Promise<Booking[]> {
  const { success, data } = await post('php/syncBookings', { bookings, lastSyncDate })
  expect(success).toBe(true)
  return data.bookings
}

const booking = (fields: Partial<NormalBookingRequest>) =>
  NormalBookingRequestEnt.toJson(
    NormalBookingRequestEnt.newInstance({
      bookingId: 'b-1',
      bookingType: 'Normal',
      bookingStatus: 'TULM_WAIT',
      salesPersonId: ADVISER.ic,
      modelTypeCode: 'CM15AV',
      status: '1',
      ...fields,
    }),
  )

function fleetOf(size: number, first = 1) {
  const modals = Array.from({ length: size }, (_, index) => ({
    ...emptyNormalBookingRequest(),
    status: '1',
    bookingId: `car-${first + index}`,
    bookingStatus: 'TULM_WAIT',
    salesPersonId: ADVISER.ic,
    modelTypeCode: 'DM24M',
  }))
  return FleetBookingRequestEnt.toJson(
    FleetBookingRequestEnt.newInstance({ bookingId: 'header', fleetId: 'f-1', leadId: 'contact-1', modals }),
  )
}

test('every booking is a whole record of the app, and there is one in every status, however it was paid', async () => {
  await server.actAs(MANAGER.ic)
  const bookings = await syncBookings()
  expect(bookings.map((row) => NormalBookingRequestEnt.toJson(NormalBookingRequestEnt.toEntity(row)))).toEqual(bookings)

  const kinds = (key: keyof Booking) => [...new Set(bookings.map((row) => row[key]))].sort()
  // Drafts never leave the device.
  const statuses = Object.values(BookingStatus).map(({ value }) => value)
  expect(kinds('bookingStatus')).toEqual(statuses.filter((status) => status !== 'DRAFT').sort())
  expect(kinds('paymentMode')).toEqual(expect.arrayContaining(['both', 'e-Payment', 'normal']))
  expect(kinds('bookingType')).toEqual(['Fleet', 'Normal'])
  expect(kinds('category')).toEqual(expect.arrayContaining(['COMPANY', 'GOVERNMENT', 'PRIVATE']))
})

test.each<[string, string, Partial<Booking>]>([
  ['a car that is no longer sold', ADVISER.ic, { modelTypeCode: 'CM16V', bookingStatus: 'TULM_SM_REJECTED' }],
  ['a typed salutation, and all numbers', ADVISER.ic, { salutationOther: 'Tengku', homeCountryCode: '+60' }],
  ['a customer who has yet to sign', ADVISER.ic, { bookingStatus: 'TULM_PENDING_SIGNATURE', isDigitalSign: '1' }],
  ['a fleet in one’s own name', ADVISER.ic, { bookingType: 'Fleet', category: 'PRIVATE' }],
  ['a fleet from abroad that was sent back', ADVISER.ic, { bookingType: 'Fleet', country: 'Thailand' }],
  ['a fleet with an electric car', OTHER_ADVISER, { bookingType: 'Fleet', evStatus: true }],
  ['an electric car that was sent back', OTHER_ADVISER, { bookingStatus: 'TULM_SM_REJECTED', evStatus: true }],
  ['an electric pre-booking', OTHER_ADVISER, { bookingStatus: 'PRE_BOOKING', evStatus: true }],
  ['a pre-booking of no certain car', MANAGER.ic, { bookingStatus: 'PRE_BOOKING', modelTypeCode: null, race: null }],
  ['a booking that waits for a year', ADVISER.ic, { bookingDate: expect.stringContaining(LAST_YEAR) }],
])('there is %s', async (_, username, booking) => {
  await server.actAs(username)
  expect(await syncBookings()).toContainEqual(expect.objectContaining(booking))
})

test('every booking adds up to an amount that can be paid in coins', async () => {
  await server.actAs(HEAD_OFFICE_MANAGER)
  const priced = (await syncBookings()).filter(({ modelTypeCode }) => modelTypeCode)
  const unpayable = priced.filter(({ bookingPrice, insurancePremium }) => {
    const total = readStoredPrice({ ...bookingPrice, insurancePremium }).netInvoiceValue
    return !/^\d{5,6}\.\d[05]$/.test(total)
  })
  expect(unpayable).toEqual([])
  expect(priced.some(({ bookingPrice }) => bookingPrice?.roundingAdjustment?.startsWith('-'))).toBe(true)
})

test('who sells electric cars can name the dealer of every electric booking', async () => {
  await server.actAs(HEAD_OFFICE_MANAGER)
  const { subDealers } = (await post('java/dealers/subDealer', { dealerCode: 'HQ08' })).data
  const offered = subDealers.map(({ subDealerCode }: { subDealerCode: string }) => subDealerCode)
  const bookings = await syncBookings()
  const electric = bookings.filter(({ evStatus }) => evStatus)
  expect(offered).toEqual(expect.arrayContaining(electric.map(({ refDealer }) => refDealer)))

  const dealers = new Map<string | null, Set<string | null>>()
  for (const { fleetId, refDealer } of electric.filter((row) => row.fleetId)) {
    dealers.set(fleetId, (dealers.get(fleetId) ?? new Set()).add(refDealer))
  }
  expect([...dealers.values()].every(({ size }) => size === 1)).toBe(true)
})

test('advisers see their own bookings, managers their dealer’s', async () => {
  const ownersFor = async (username: string) => {
    await server.actAs(username)
    return new Set((await syncBookings()).map(({ salesPersonId }) => salesPersonId))
  }
  expect(await ownersFor(ADVISER.ic)).toEqual(new Set([ADVISER.ic]))
  const team = await ownersFor(MANAGER.ic)
  expect([ADVISER.ic, OTHER_ADVISER].every((adviser) => team.has(adviser))).toBe(true)
  expect(team.has(OTHER_DEALERS_ADVISER)).toBe(false)
})

describe('an uploaded booking', () => {
  test('comes back with a number, its model and the adviser’s identity number', async () => {
    const sent = booking({ salesPersonId: ADVISER.userId, bookingNo: 'own', callingName: 'José 陈' })
    const [stored] = await syncBookings([sent], nowT())
    expect(stored).toMatchObject({ callingName: 'José 陈', salesPersonId: ADVISER.ic, modelGroup: 'Cemara' })
    expect(stored?.bookingNo).toMatch(/^BK\d+$/)

    const numbers = (await syncBookings()).map(({ bookingNo }) => bookingNo)
    expect(new Set(numbers).size).toBe(numbers.length)
  })

  test('replaces the stored one, but for what the office has added', async () => {
    const [before] = await syncBookings([booking({ callingName: 'Aina', tinNo: 'T1' })], nowT())
    const [after] = await syncBookings([booking({ callingName: 'Badrul' })], nowT())
    expect(after).toMatchObject({ callingName: 'Badrul', tinNo: null, bookingNo: before?.bookingNo })
  })

  test('waits for the customer who wants to sign by themselves, and is no draft', async () => {
    const [stored] = await syncBookings([booking({ isDigitalSign: '1' })], nowT())
    expect(stored?.bookingStatus).toBe('TULM_PENDING_SIGNATURE')
    const draft = { bookings: [booking({ bookingStatus: 'DRAFT' })], lastSyncDate: null }
    expect((await server.call('POST', '/api/php/syncBookings', draft)).status).toBe(400)
  })

  test.each([
    ['both', '1299.95'],
    ['Both', '1299.95'],
    ['normal', '300.00'],
  ])('paid by "%s" comes back with the fee %s', async (paymentMode, bookingFee) => {
    const sent = booking({ paymentMode, bookingFee: '300.00', ePaymentAmount: '999.95' })
    expect(await syncBookings([sent], nowT())).toMatchObject([{ bookingFee, ePaymentAmount: '999.95' }])
  })
})

describe('a fleet', () => {
  test('comes back as a booking for each car, with a number of its own', async () => {
    const cars = await syncBookings([fleetOf(3)], nowT())
    expect(cars.map(({ bookingId }) => bookingId)).toEqual(['car-1', 'car-2', 'car-3'])
    expect(new Set(cars.map(({ fleetId }) => fleetId))).toEqual(new Set(['f-1']))
    expect(new Set(cars.map(({ leadId }) => leadId))).toEqual(new Set(['contact-1']))
    expect(new Set(cars.map(({ bookingNo }) => bookingNo)).size).toBe(3)
  })

  test('that is sent again without a car loses it, and every device learns it', async () => {
    const before = nowT()
    const [, second, third] = await syncBookings([fleetOf(3)], nowT())
    const papers = ['car-1', 'car-2'].map((bookingId) => ({ bookingId, name: 'nric_front', picture: '' }))
    await server.call('PUT', '/dev/data/bookingPictures', papers)
    expect(await syncBookings([fleetOf(2, 2)], nowT())).toEqual([
      expect.objectContaining({ bookingId: 'car-2', bookingNo: second?.bookingNo, status: '1' }),
      expect.objectContaining({ bookingId: 'car-3', bookingNo: third?.bookingNo, status: '1' }),
      { bookingId: 'car-1', status: '0' },
    ])
    expect((await server.call('GET', '/dev/data/bookingPictures')).body).toEqual(papers.slice(1))
    await server.actAs(MANAGER.ic)
    expect(await syncBookings(null, before)).toHaveLength(3)
    expect((await syncBookings()).filter(({ fleetId }) => fleetId === 'f-1')).toHaveLength(2)
  })

  test('is approved and rejected as a whole', async () => {
    await syncBookings([fleetOf(3)])
    const standing = async () => (await syncBookings()).filter(({ fleetId }) => fleetId === 'f-1')
    await server.actAs(MANAGER.ic)

    expect(await post('php/sm/rejectFleetBooking', { fleetId: 'f-1', reason: 'No stock' })).toMatchObject({
      success: true,
      data: { success: true },
    })
    expect(await standing()).toMatchObject(Array(3).fill({ bookingStatus: 'TULM_SM_REJECTED', reason: 'No stock' }))

    await post('php/sm/approveFleetBooking', { fleetId: 'f-1' })
    const approveDate = expect.any(String)
    expect(await standing()).toMatchObject(
      Array(3).fill({ bookingStatus: 'TULM_SM_APPROVED', reason: null, approveDate }),
    )
  })
})

test.each([[[null]], [['b-1']], [[{}]], [[{ fleetId: 'f-1', modals: null }]], [[{ fleetId: 'f-1', modals: [null] }]]])(
  'what is no booking is refused: %j',
  async (bookings) => {
    const answer = await server.call('POST', '/api/php/syncBookings', { bookings, lastSyncDate: null })
    expect(answer).toMatchObject({ status: 400, body: { success: false } })
  },
)

test('only managers decide, and only on bookings that they see', async () => {
  await syncBookings([booking({})])
  const approve = async (username: string) => {
    await server.actAs(username)
    return (await post('php/sm/approveBooking', { bookingId: 'b-1' })).success
  }
  expect(await approve(ADVISER.ic)).toBe(false)
  expect((await syncBookings()).find(({ bookingId }) => bookingId === 'b-1')?.bookingStatus).toBe('TULM_WAIT')
  expect(await approve(MANAGER.ic)).toBe(true)
  expect(await post('php/sm/approveBooking', { bookingId: 'unknown' })).toMatchObject({ success: false })
  // Bookings without a fleet are not a fleet.
  expect(await post('php/sm/approveFleetBooking', { fleetId: null })).toMatchObject({ success: false })
})

test('the booking form goes out again for a booking and for a fleet, if there is one', async () => {
  await syncBookings([booking({}), fleetOf(2)])
  const resend = async (path: string, body: unknown) => (await post(`php/bookings/${path}`, body)).success
  expect(await resend('resendBForm', { bookingId: 'b-1' })).toBe(true)
  expect(await resend('resendFleetBForm', { fleetId: 'f-1' })).toBe(true)
  expect(await resend('resendFleetBForm', { fleetId: 'b-1' })).toBe(false)
  const sent = (await syncBookings()).filter(({ bookingId }) => /^(b|car)-\d$/.test(bookingId ?? ''))
  expect(sent.map(({ isBookingFormSent }) => isBookingFormSent)).toEqual(['1', '1', '1'])
})

test('pictures are uploaded before their booking and can be looked at', async () => {
  const form = (bookingIds: string[]) => {
    const body = new FormData()
    for (const id of bookingIds) body.append('bookingId', id)
    body.append('signature', new File([new Uint8Array([137, 80, 0, 255])], 'signature.png', { type: 'image/png' }))
    return fetch(`${server.origin}/api/php/uploadBookingNricSignature`, {
      method: 'POST',
      headers: server.headers,
      body,
    })
  }
  const picture = (path: string, headers = {}) =>
    fetch(`${server.origin}/api/images/bookings/${path}`, { headers: { ...server.headers, ...headers } })

  expect((await form(['b-1'])).status).toBe(400)
  expect((await form(['b-1', 'b-1'])).status).toBe(200)
  await syncBookings([booking({})])
  expect((await picture('b-1/nric_front.png')).status).toBe(404)
  expect(new Uint8Array(await (await picture('b-1/signature.png')).arrayBuffer())).toEqual(
    new Uint8Array([137, 80, 0, 255]),
  )
  const firstByte = await picture('b-1/signature.png', { Range: 'bytes=0-0' })
  expect([firstByte.status, firstByte.headers.get('content-range')]).toEqual([206, 'bytes 0-0/4'])
  expect(new Uint8Array(await firstByte.arrayBuffer())).toEqual(new Uint8Array([137]))

  const [known] = await syncBookings()
  for (const name of ['nric_front', 'nric_back', 'signature']) {
    expect((await picture(`${known?.bookingId}/${name}.png`)).headers.get('content-type')).toBe('image/png')
  }
})

describe('pre-bookings', () => {
  const unassigned = async () =>
    (await syncBookings()).filter(
      ({ bookingStatus, assignBy, salesManagerId }) =>
        bookingStatus === 'PRE_BOOKING' &&
        ['', 'superadmin'].includes(assignBy ?? '-') &&
        salesManagerId === MANAGER.ic,
    )

  beforeEach(async () => {
    await server.actAs(MANAGER.ic)
  })

  test('go from the manager to an adviser, who makes a booking of them', async () => {
    const [first, ...rest] = await unassigned()
    const bookingIdArr = [first?.bookingId]
    expect(
      await post('java/onlineBooking/mobile/assign', { salesPersonId: ADVISER.userId, bookingIdArr }),
    ).toMatchObject({
      message: 'Assigned successfully',
    })
    expect(await unassigned()).toEqual(rest)

    await server.actAs(ADVISER.ic)
    const mine = (await syncBookings()).find(({ bookingId }) => bookingId === first?.bookingId)
    expect(mine).toMatchObject({ assignBy: MANAGER.userId, salesPersonId: ADVISER.ic, bookingStatus: 'PRE_BOOKING' })

    // The app does not send back who had assigned it.
    const [made] = await syncBookings([booking({ bookingId: first?.bookingId ?? '' })], nowT())
    expect(made).toMatchObject({
      bookingStatus: 'TULM_WAIT',
      assignBy: MANAGER.userId,
      onlineBookingId: first?.onlineBookingId,
    })
  })

  test('can be spread over the advisers at once', async () => {
    const ids = (await unassigned()).map(({ bookingId }) => bookingId)
    expect(ids.length).toBeGreaterThan(1)
    expect((await post('java/onlineBooking/mobile/auto-assign', null)).message).toBe('Assigned successfully')
    expect(await unassigned()).toEqual([])

    const assigned = (await syncBookings()).filter(({ bookingId }) => ids.includes(bookingId))
    expect(new Set(assigned.map(({ salesPersonId }) => salesPersonId)).size).toBeGreaterThan(1)
    expect(assigned.some(({ salesPersonId }) => salesPersonId === MANAGER.ic)).toBe(false)
    const electric = assigned.filter(({ evStatus }) => evStatus)
    expect(new Set(electric.map(({ salesPersonId }) => salesPersonId))).toEqual(new Set([OTHER_ADVISER]))
  })
})
