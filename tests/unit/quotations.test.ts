// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest'
import { PRICE_IN_TEXTS } from '../../src/api/quotationRequests'
import type { QuotationDetails } from '../../src/api/quotations'
import { QuotationStatus } from '../../src/model/QuotationStatus'
import { QELBusEvent, type QELBusEventData } from '../../src/qel/core/QELBusEvent'
import { toCents } from '../../src/qel/core/QELMoneyUtil'
import { approveQuotation, rejectQuotation, submitQuotation } from '../../src/quotations/changeQuotation'
import { getQuotation } from '../../src/quotations/getQuotation'
import { QuotationBean } from '../../src/quotations/QuotationBean'
import { getCSMQuotationListing } from '../../src/quotations/quotationLists'
import { SyncBloc } from '../../src/sync/SyncBloc'
import type { VehicleBean } from '../../src/vehicles/price/VehicleBean'
import { ADVISER, CORPORATE_ADVISER, CORPORATE_MANAGER } from '../users'
import { openSession, server, startAppOverServer } from './appOverServer'

let announced: string[]
startAppOverServer()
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

test('a quotation opens with today’s selling price, and keeps what else was agreed', async () => {
  await signIn(CORPORATE_ADVISER)
  const [row] = await rowsOf(QuotationStatus.REJECTED)
  const before = (await stored()).get(row?.head.quotationId ?? null)
  await server.setData('quotations', [
    { ...before, fleetId: null, sellingPrice: '1.00', roadTax: '2.00', discount: '3.00' },
  ])
  const { vehicle, fleetVehicles } = await open([before?.quotationId ?? ''])
  const [{ vehiclePricing }] = [...fleetVehicles, vehicle] as [typeof vehicle]
  expect(vehiclePricing).toMatchObject({ sellingPrice: before?.sellingPrice, roadTax: '2.00', discount: '3.00' })
  // The server keeps none, and a booking that is made of the quotation needs it.
  expect(Number(vehiclePricing.sumInsured)).toBeGreaterThan(0)
})

test.each(['1', 1])(
  'a company whom the phone does not know stays one, also where the server writes %j',
  async (isCorporate) => {
    await openSession(CORPORATE_ADVISER)
    const [row] = await rowsOf(QuotationStatus.REJECTED)
    const quotationId = row?.head.quotationId ?? ''
    await server.setData('quotations', [{ ...(await stored()).get(quotationId), fleetId: null, isCorporate }])
    expect(await submitQuotation(await open([quotationId]), true)).toMatchObject({ success: true })
    expect((await stored()).get(quotationId)?.isCorporate).toBe('1')
  },
)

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

test('a new corporate quotation for one car waits for the manager, too', async () => {
  await signIn(CORPORATE_ADVISER)
  const before = await rowsOf(QuotationStatus.PENDING)
  const { contact, fleetVehicles } = await open(before.find(({ type }) => type === 'FLEET')?.quotationIds ?? [])
  const quotation = Object.assign(new QuotationBean(contact), { vehicle: fleetVehicles[0]?.copy() })
  expect(await submitQuotation(quotation, false)).toMatchObject({ success: true })
  expect(await rowsOf(QuotationStatus.PENDING)).toHaveLength(before.length + 1)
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
