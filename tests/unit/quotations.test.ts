// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createElement } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NO_ANSWER } from '../../src/api/AppWebService'
import { QuotationService } from '../../src/api/QuotationService'
import { PRICE_IN_TEXTS } from '../../src/api/quotationRequests'
import type { QuotationDetails } from '../../src/api/quotations'
import { getContactsByCategory } from '../../src/contacts/userContacts'
import { QuotationStatus } from '../../src/model/QuotationStatus'
import { failed } from '../../src/qel/core/DataResult'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { formatMoney, toCents } from '../../src/qel/core/QELMoneyUtil'
import { QELNavigator } from '../../src/qel/ui/QELNavigator'
import { approveQuotation, rejectQuotation } from '../../src/quotations/decideOnQuotation'
import { QuotationDetailsScreen } from '../../src/quotations/details/QuotationDetailsScreen'
import { NewQuotationForm } from '../../src/quotations/form/NewQuotationForm'
import { NewQuotationScreen } from '../../src/quotations/form/NewQuotationScreen'
import { getQuotation } from '../../src/quotations/getQuotation'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import { getCSMQuotationListing, getQuotationListingByLeadID } from '../../src/quotations/quotationLists'
import { submitQuotation } from '../../src/quotations/submitQuotation'
import type { Screens } from '../../src/screens'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { AddVehicleFleetScreen } from '../../src/vehicles/fleet/AddVehicleFleetScreen'
import { getCatalogueList } from '../../src/vehicles/models/CarModelBloc'
import { getOfferedModels } from '../../src/vehicles/models/getOfferedModels'
import { getPriceListCode } from '../../src/vehicles/models/getPriceListCode'
import { chooseModel, chooseVariant } from '../../src/vehicles/price/fillPrice'
import { NEW_PRICE } from '../../src/vehicles/price/takeTodaysPrices'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER, CORPORATE_ADVISER, CORPORATE_MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'
import { begin } from './begin'
import { chooseCars } from './chooseCars'
import { press } from './press'

let announced: string[]
startAppOverServer()
afterEach(cleanup)
beforeEach(async () => {
  announced = []
  const bus = QELBusEvent.build()
  bus.listen({ onBusEventReceived: ({ code }: QELBusEventData) => announced.push(code) })
})

async function signIn(username: string) {
  await openSession(username)
  await SyncBloc.syncLeadCustomers()
  await SyncBloc.syncCorporateCustomers()
}

/** What the server has, by the quotations' ids. */
async function stored() {
  const rows = await server.data<QuotationDetails>('quotations')
  return new Map(rows.map((row) => [row.quotationId, row]))
}

async function rowsOf(...wanted: QuotationStatus[]) {
  const lists = wanted.map(getCSMQuotationListing)
  await Promise.all(lists.map((list) => list.reload()))
  return lists.flatMap(({ items }) => items)
}

async function open(quotationIds: readonly string[]) {
  const { data } = await getQuotation(quotationIds)
  if (!data) throw new Error(`${quotationIds} cannot be opened`)
  return data
}

/** Amounts count, however they are written. */
const KEPT = ['modelTypeCode', 'exteriorColor', 'remark', 'leadId', 'isCorporate', 'fleetId', 'quotationNo'] as const
const AMOUNTS = Object.keys(PRICE_IN_TEXTS) as (keyof typeof PRICE_IN_TEXTS)[]
const pick = (row: QuotationDetails | undefined) => ({
  ...Object.fromEntries(KEPT.map((name) => [name, row?.[name]])),
  ...Object.fromEntries(AMOUNTS.map((name) => [name, toCents(row?.[name])])),
})

test.each([ADVISER, CORPORATE_ADVISER, CORPORATE_MANAGER])(
  'what %s sends again untouched stays as it was',
  async (user) => {
    await signIn(user)
    const before = await stored()
    const rows = await rowsOf(...Object.values(QuotationStatus))
    // A fleet that needs no approval has no id to be known by.
    const sent = rows.filter(({ type }) => type === 'NORMAL' || user !== ADVISER)
    expect(sent.length).toBeGreaterThan(5)
    for (const { quotationIds } of sent) {
      expect(await submitQuotation(await open(quotationIds), true)).toMatchObject({ success: true })
    }
    const after = await stored()
    expect([...after.keys()].sort()).toEqual([...before.keys()].sort())
    for (const [id, row] of before) expect(pick(after.get(id)), `${id}`).toEqual(pick(row))
  },
)

test('a quotation opens at the price that was offered, whatever its car costs by now', async () => {
  await signIn(CORPORATE_ADVISER)
  const [row] = await rowsOf(QuotationStatus.REJECTED)
  const before = (await stored()).get(row?.head.quotationId ?? null)
  const offered = { sellingPrice: '1.00', roadTax: '2.00', discount: '3.00' }
  await server.setData('quotations', [{ ...before, fleetId: null, ...offered }])
  const [{ vehiclePricing } = new VehicleBean()] = (await open([before?.quotationId ?? ''])).cars
  expect(vehiclePricing).toMatchObject(offered)
  // The server keeps none, and a booking that is made of the quotation needs it.
  expect(Number(vehiclePricing.sumInsured)).toBeGreaterThan(0)
})

test.each([
  ['a quotation', (quotation: QuotationBean) => createElement(NewQuotationScreen, { quotation })],
  [
    'a car of a quoted fleet',
    ({ vehicle }: QuotationBean) => createElement(AddVehicleFleetScreen, { vehicle, type: 'QUOTATION' }),
  ],
])('the open form of %s follows the price list', async (_, form) => {
  await signIn(CORPORATE_ADVISER)
  const [model] = await getCatalogueList(null)
  const quotation = new QuotationBean()
  if (model) chooseModel(quotation.vehicle, model)
  if (model) chooseVariant(quotation.vehicle, model, null)
  render(form(quotation))
  const price = screen.getByRole('status', { name: 'Selling Price' })
  expect(price.textContent).toBe(formatMoney(model?.sellingPrice))
  const prices = await server.data<Record<string, string>>('prices')
  await server.setData(
    'prices',
    prices.map((row) => ({ ...row, sellingPrice: '123456.00' })),
  )
  await act(() => SyncBloc.syncAllMasterData())
  await vi.waitFor(() => expect(price.textContent).toBe('123,456.00'))
})

type Rows = Partial<QuotationDetails>[]
const rejected = { quotationStatus: 'REJECTED', rejectReason: 'Too dear' }

test.each<[about: string, change: (cars: Rows) => Rows, approval: string, rejection: string]>([
  ['is as it was seen', (cars) => cars, 'SENT', 'SENT'],
  ['has its cars in another order', (cars) => [...cars].reverse(), 'SENT', 'SENT'],
  ['has another discount', ([car, ...cars]) => [...cars, { ...car, discount: '9000.00' }], 'CHANGED', 'CHANGED'],
  ['has another colour', ([car, ...cars]) => [...cars, { ...car, exteriorColor: 'X1' }], 'CHANGED', 'CHANGED'],
  ['has another remark', ([car, ...cars]) => [...cars, { ...car, remark: 'By June' }], 'CHANGED', 'CHANGED'],
  ['has a car less', ([, ...cars]) => cars, 'CHANGED', 'CHANGED'],
  ['has a car more', (cars) => [...cars, { ...cars[0], quotationId: 'another' }], 'CHANGED', 'CHANGED'],
  ['was approved', (cars) => cars.map((car) => ({ ...car, quotationStatus: 'APPROVED' })), 'DONE', 'CHANGED'],
  ['was rejected', (cars) => cars.map((car) => ({ ...car, ...rejected })), 'CHANGED', 'DONE'],
  [
    'was rejected for another reason',
    (cars) => cars.map((car) => ({ ...car, ...rejected, rejectReason: 'No stock' })),
    'CHANGED',
    'CHANGED',
  ],
  [
    'was approved at another price',
    (cars) => cars.map((car) => ({ ...car, quotationStatus: 'APPROVED', discount: '9000.00' })),
    'CHANGED',
    'CHANGED',
  ],
])('a manager decides on the quotation that they have seen, and it %s', async (_, change, approval, rejection) => {
  await signIn(CORPORATE_MANAGER)
  const fleet = (await rowsOf(QuotationStatus.PENDING)).find(({ type }) => type === 'FLEET')
  const seen = await open(fleet?.quotationIds ?? [])
  const others = await server.data<QuotationDetails>('quotations')
  const cars = others.filter(({ fleetId }) => fleetId === seen.fleetId)
  const rows = [...others.filter((row) => !cars.includes(row)), ...change(cars)]
  for (const [decide, expected] of [
    [() => approveQuotation(seen), approval],
    [() => rejectQuotation(seen, 'Too dear'), rejection],
  ] as const) {
    await server.setData('quotations', rows)
    await server.clearRequests()
    const { success, code } = await decide()
    const isSent = (await server.requests()).some(({ method }) => method === 'POST')
    expect([success, code, isSent]).toEqual([
      expected !== 'CHANGED',
      expected === 'CHANGED' ? 'CHANGED' : null,
      expected === 'SENT',
    ])
  }
})

test('the page shows what a manager has not seen, and only then takes the approval', async () => {
  await signIn(CORPORATE_MANAGER)
  const row = (await rowsOf(QuotationStatus.PENDING)).find(({ type }) => type === 'NORMAL')
  const quotationId = row?.head.quotationId ?? ''
  render(createElement(QuotationDetailsScreen, { quotation: await open([quotationId]) }))
  await server.setData('quotations', [{ ...(await stored()).get(quotationId), discount: '9000.00' }])
  const approve = () => act(async () => fireEvent.click(screen.getByRole('button', { name: 'Approve' })))
  await approve()
  await press('OK')
  await vi.waitFor(() => expect(screen.getByRole('status', { name: 'Discount' }).textContent).toBe('9,000.00'))
  expect((await stored()).get(quotationId)?.quotationStatus).toBe('PENDING APPROVAL')
  await approve()
  await vi.waitFor(async () => expect((await stored()).get(quotationId)?.quotationStatus).toBe('APPROVED'))
})

test.each([
  ['new', ADVISER, 'NORMAL', false, 'quotations'],
  ['new', ADVISER, 'FLEET', false, 'quotations'],
  ['new', CORPORATE_ADVISER, 'NORMAL', false, 'CSM/quotations'],
  ['new', CORPORATE_ADVISER, 'FLEET', false, 'CSM/quotations'],
  ['corrected', CORPORATE_ADVISER, 'NORMAL', true, 'updateQuotations'],
  ['corrected', CORPORATE_ADVISER, 'FLEET', true, 'updateQuotations'],
  // Which the server takes for another one.
  ['corrected', ADVISER, 'FLEET', true, 'quotations'],
] as const)('a %s quotation of %s, %s, is sent once the server has it', async (_, user, type, isStored, path) => {
  await signIn(user)
  const wanted = isStored && user !== ADVISER ? QuotationStatus.REJECTED : QuotationStatus.APPROVED
  const row = (await rowsOf(wanted)).find((each) => each.type === type)
  const example = await open(row?.quotationIds ?? [])
  const { contact, vehicle, fleetVehicles } = example
  const quotation = isStored
    ? example
    : Object.assign(new QuotationBean(contact), { quotationType: type, vehicle, fleetVehicles })

  const afterSession = AbortSignal.abort()
  expect(await submitQuotation(quotation, isStored, afterSession)).toMatchObject({ success: false })
  await server.answers({ method: 'POST', path, body: { success: true, message: 'Success' } })
  expect(await submitQuotation(quotation, isStored)).toMatchObject({ success: false, code: NO_ANSWER })
  expect(await submitQuotation(quotation, isStored)).toMatchObject({ success: true })
})

test.each([
  ['beforehand', 0],
  ['afterwards', 1],
])('a quotation is sent though the list of quotations does not come %s', async (_, listsBefore) => {
  await signIn(ADVISER)
  const [row] = await rowsOf(QuotationStatus.APPROVED)
  const { contact, vehicle } = await open(row?.quotationIds ?? [])
  const quotation = Object.assign(new QuotationBean(contact), { vehicle })
  const list = { method: 'GET', path: 'quotations' }
  if (listsBefore) await server.answers({ ...list, times: listsBefore })
  await server.answers({ ...list, times: 9, status: 500 })
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: true })
  expect((await stored()).has(quotation.quotationId ?? '')).toBe(true)
})

test('a fleet whose answer got lost was sent all the same once the server has it, and not before', async () => {
  await signIn(ADVISER)
  const row = (await rowsOf(QuotationStatus.APPROVED)).find(({ type }) => type === 'FLEET')
  const { contact, fleetVehicles } = await open(row?.quotationIds ?? [])
  const quotation = Object.assign(new QuotationBean(contact), { quotationType: 'FLEET', fleetVehicles })
  const lost = failed('The connection to the server failed', NO_ANSWER)
  const submit = QuotationService.submitFleetQuotation
  const submitting = vi.spyOn(QuotationService, 'submitFleetQuotation')
  submitting.mockResolvedValueOnce(lost).mockResolvedValueOnce(lost)
  expect(await submitQuotation(quotation, false)).toEqual(lost)
  await server.answers({ method: 'GET', path: 'quotations', status: 500 }) // so nobody knows what is new
  expect(await submitQuotation(quotation, false)).toEqual(lost)
  submitting.mockImplementationOnce((request) => submit(request).then(() => lost))
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: true })
})

test('a fleet that the server keeps without one of its cars was not sent', async () => {
  await signIn(ADVISER)
  const row = (await rowsOf(QuotationStatus.APPROVED)).find(({ type }) => type === 'FLEET')
  const { contact, fleetVehicles } = await open(row?.quotationIds ?? [])
  const quotation = Object.assign(new QuotationBean(contact), { quotationType: 'FLEET', fleetVehicles })
  const submit = QuotationService.submitFleetQuotation
  const submitting = vi.spyOn(QuotationService, 'submitFleetQuotation')
  submitting.mockImplementationOnce((request) => submit({ ...request, quotes: request.quotes?.slice(1) ?? null }))
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: false })
})

test.each(['1', 1])(
  'a company whom the phone does not know stays one, also where the server writes %j',
  async (isCorporate) => {
    await openSession(CORPORATE_ADVISER)
    const row = (await rowsOf(QuotationStatus.REJECTED)).find(({ type }) => type === 'NORMAL')
    const quotationId = row?.head.quotationId ?? ''
    await server.setData('quotations', [{ ...(await stored()).get(quotationId), fleetId: null, isCorporate }])
    expect(await submitQuotation(await open([quotationId]), true)).toMatchObject({ success: true })
    expect((await stored()).get(quotationId)?.isCorporate).toBe('1')
  },
)

test.each(['NORMAL', 'FLEET'] as const)(
  'a booking made of a %s quotation costs what its cars cost today, and says so',
  async (type) => {
    await signIn(ADVISER)
    const sold = (await getOfferedModels(getPriceListCode())).flatMap(({ variants }) => variants)
    const isSold = ({ variant }: VehicleBean) => sold.some((each) => each.modelTypeCode === variant?.modelTypeCode)
    const rows = (await rowsOf(QuotationStatus.APPROVED)).filter((row) => row.type === type)
    const quotations = await Promise.all(rows.map(({ quotationIds }) => open(quotationIds)))
    const quotation = quotations.find(({ cars }) => cars.some(isSold))
    if (!quotation) throw new Error('No quoted car is still sold')
    quotation.fleetVehicles = quotation.fleetVehicles.filter(isSold)
    expect((await begin(type, { quotation })).news).toBeNull()

    for (const { vehiclePricing } of quotation.cars) vehiclePricing.sellingPrice = '1000.00'
    const { booking, news } = await begin(type, { quotation })
    expect(news).toBe(NEW_PRICE)
    expect(booking.vehicles).toHaveLength(quotation.cars.length)
    for (const { variant, vehiclePricing } of booking.vehicles) {
      expect(vehiclePricing).toMatchObject({ sellingPrice: variant?.sellingPrice, sumInsured: variant?.sumInsured })
    }
  },
)

test.each(['NORMAL', 'FLEET'] as const)('a company is quoted what it is booked at: %s', async (type) => {
  await signIn(CORPORATE_ADVISER)
  const [company = null] = await getContactsByCategory('CORPORATE')
  const { booking } = await begin(type, { leadId: company?.id ?? '' })
  const [{ model, vehiclePricing } = new VehicleBean()] = (await chooseCars(booking, {})).vehicles
  const quotation = Object.assign(new QuotationBean(company), { quotationType: type })
  const { vehicle } = quotation
  chooseModel(vehicle, model)
  render(createElement(NewQuotationForm, { quotation, isStored: false }))
  if (type === 'FLEET') {
    fireEvent.click(screen.getByRole('button', { name: /Add Vehicle/ }))
    const form = await vi.waitUntil(() => QELNavigator.top()?.props as Screens['AddVehicleFleet'] | undefined)
    render(createElement(AddVehicleFleetScreen, { ...form, vehicle }))
  }
  const price = screen.getByRole('status', { name: 'Estimated Price' })
  await vi.waitFor(() => expect(price.textContent).toBe(formatMoney(vehiclePricing.totalSalesPrice)))
  expect((await begin(type, { quotation })).booking.category?.payload).toBe('COMPANY')
})

test('a quotation that names no contact keeps the name that it has, also in a booking', async () => {
  await signIn(ADVISER)
  const row = (await rowsOf(QuotationStatus.APPROVED)).find(({ type }) => type === 'NORMAL')
  const quotationId = row?.head.quotationId ?? ''
  const nameless = { ...(await stored()).get(quotationId), fleetId: null, leadId: null, callingName: 'Puan Rokiah' }
  await server.setData('quotations', [nameless])
  const quotation = await open([quotationId])
  render(createElement(QuotationDetailsScreen, { quotation }))
  expect(screen.getByText('Puan Rokiah')).toBeTruthy()
  expect((await begin('NORMAL', { quotation })).booking).toMatchObject({ leadId: null, callingName: 'Puan Rokiah' })
  expect(await submitQuotation(quotation, true)).toMatchObject({ success: true })
  expect((await stored()).get(quotationId)).toMatchObject({ leadId: null, callingName: 'Puan Rokiah' })
})

test('a fleet that does not come whole is not opened', async () => {
  await signIn(CORPORATE_ADVISER)
  const fleet = (await rowsOf(QuotationStatus.PENDING)).find(({ type }) => type === 'FLEET')
  for (const [body, message] of [
    [{ success: false, message: 'This car is locked' }, 'This car is locked'],
    [{ success: true, message: 'Success', data: null }, null],
  ] as const) {
    await server.answers({ path: 'CSM/quotations', body })
    expect(await getQuotation(fleet?.quotationIds ?? [])).toMatchObject({ success: false, message, data: null })
  }
})

test('a new corporate quotation for one car waits for the manager, too, and is among its contact’s', async () => {
  await signIn(CORPORATE_ADVISER)
  const before = await rowsOf(QuotationStatus.PENDING)
  const { contact, fleetVehicles } = await open(before.find(({ type }) => type === 'FLEET')?.quotationIds ?? [])
  const quotation = Object.assign(new QuotationBean(contact), { vehicle: fleetVehicles[0]?.copy() })
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: true })
  expect(await rowsOf(QuotationStatus.PENDING)).toHaveLength(before.length + 1)
  const theirs = getQuotationListingByLeadID(contact?.id ?? '')
  await theirs.reload()
  expect(new Set(theirs.items.map(({ head }) => head.leadId))).toEqual(new Set([contact?.id]))
})

test('a corporate fleet waits, is sent back with a reason, is changed and approved', async () => {
  await signIn(CORPORATE_ADVISER)
  const isSame = ({ head }: { head: { fleetId: string | null } }) => head.fleetId === fleetId
  const pending = await rowsOf(QuotationStatus.PENDING)
  const model = await open(pending.find(({ type }) => type === 'FLEET')?.quotationIds ?? [])
  const [car] = model.fleetVehicles

  const quotation = new QuotationBean(model.contact)
  quotation.quotationType = 'FLEET'
  for (const discount of ['1.00', '2.00', '3.00']) {
    const other = car?.copy() as VehicleBean
    other.quotationId = null
    other.vehiclePricing.discount = discount
    quotation.fleetVehicles.push(other)
  }
  announced = []
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: true })
  expect(announced).toEqual(['REFERSH_QUOTATION', 'REFRESH_QUOTATION_COUNT'])
  const ids = new Set(pending.map(({ head }) => head.fleetId))
  const made = (await rowsOf(QuotationStatus.PENDING)).find(
    ({ type, head }) => type === 'FLEET' && !ids.has(head.fleetId),
  )
  const fleetId = made?.head.fleetId ?? null

  await signIn(CORPORATE_MANAGER)
  const seen = await open((await rowsOf(QuotationStatus.PENDING)).find(isSame)?.quotationIds ?? [])
  expect(seen.fleetVehicles.map(({ vehiclePricing }) => vehiclePricing.discount)).toEqual(['1.00', '2.00', '3.00'])
  expect(await rejectQuotation(seen, 'Too much')).toMatchObject({ success: true })

  await signIn(CORPORATE_ADVISER)
  const rejected = await open((await rowsOf(QuotationStatus.REJECTED)).find(isSame)?.quotationIds ?? [])
  expect(rejected).toMatchObject({ rejectReason: 'Too much', quotationType: 'FLEET' })
  const edited = rejected.copy()
  Object.assign(edited.fleetVehicles[1]?.vehiclePricing ?? {}, { discount: '0.00' })
  expect(rejected.fleetVehicles[1]?.vehiclePricing.discount).toBe('2.00')
  expect(await submitQuotation(edited, true)).toMatchObject({ success: true })

  await signIn(CORPORATE_MANAGER)
  const again = await open((await rowsOf(QuotationStatus.PENDING)).find(isSame)?.quotationIds ?? [])
  expect(again.fleetVehicles.map(({ vehiclePricing }) => vehiclePricing.discount)).toEqual(['1.00', '0.00', '3.00'])
  expect(await approveQuotation(again)).toMatchObject({ success: true })
  expect((await rowsOf(QuotationStatus.APPROVED)).find(isSame)?.quotationIds).toEqual(made?.quotationIds)
})
