import { expect, test } from 'vitest'
import {
  CreateCsmFleetQuotationRequestEnt,
  CreateCsmQuotationRequestEnt,
  CreateFleetQuotationRequestEnt,
  CreateQuotationRequestEnt,
  CsmFleetVehicleRequestEnt,
  FleetVehicleRequestEnt,
} from '../src/api/quotationRequests'
import type { Quotation } from '../src/api/quotations'
import { QuotationDetailsEnt, QuotationEnt } from '../src/api/quotations'
import { serverForTests } from './TestClient'
import type { Wire } from './Wire'

const ADVISER = '900101145678'
const CORPORATE_ADVISER = '891111141122'
const CORPORATE_MANAGER = '820516141177'

const server = serverForTests()

const ask = (method: string, path: string, body?: unknown) => server.ask(method, `php/${path}`, body)

const list = async (path = 'CSM/quotations'): Promise<Wire<Quotation>[]> => (await ask('GET', path)).quotations
const details = (id: string | null | undefined) => ask('GET', `CSM/quotations?quotationId=${id}`)

/** The quotations that a call has made. */
async function made(path: string, body: unknown) {
  const before = new Set((await list()).map(({ quotationId }) => quotationId))
  await ask('POST', path, body)
  return (await list()).filter(({ quotationId }) => !before.has(quotationId))
}

test('lines and details are whole records of the app, in every state', async () => {
  await server.actAs(CORPORATE_MANAGER)
  const lines = await list()
  expect(lines.map((row) => QuotationEnt.toJson(QuotationEnt.toEntity(row)))).toEqual(lines)
  expect(new Set(lines.map(({ quotationStatus }) => quotationStatus))).toEqual(
    new Set(['APPROVED', 'PENDING APPROVAL', 'REJECTED']),
  )

  const fleet = lines.filter(({ fleetId }) => fleetId && fleetId === lines.find((line) => line.fleetId)?.fleetId)
  expect(fleet.length).toBeGreaterThan(1)
  for (const { quotationId, fleetCount } of fleet) {
    expect(fleetCount).toBe(String(fleet.length))
    const full = await details(quotationId)
    expect(QuotationDetailsEnt.toJson(QuotationDetailsEnt.toEntity(full))).toEqual(full)
  }
})

test('an adviser’s quotation is approved at once, with the app’s id and amounts as texts', async () => {
  await server.actAs(ADVISER)
  const car = { modelTypeCode: 'CM15AV', sellingPrice: 98000, ncd: 38.33, discount: 1234.5 }
  const request = CreateQuotationRequestEnt.newInstance({
    quotationId: 'device',
    quotationType: 'Normal',
    leadId: 'contact-1',
    ...car,
  })

  const [line, ...more] = await made('quotations', CreateQuotationRequestEnt.toJson(request))
  expect(more).toEqual([])
  expect(line).toMatchObject({ quotationStatus: 'APPROVED', modelTypeDesc: 'Cemara 1.5 AV', isCorporate: 0 })
  expect(await details('device')).toMatchObject({ sellingPrice: '98000.00', ncd: '38.33', discount: '1234.50' })
  expect(await made('quotations', CreateQuotationRequestEnt.toJson({ ...request, discount: 0 }))).toEqual([])
  expect(await details('device')).toMatchObject({ quotationNo: line?.quotationNo, discount: '0.00' })

  const fleet = CreateFleetQuotationRequestEnt.newInstance({
    quotationType: 'Fleet',
    quotes: [
      FleetVehicleRequestEnt.newInstance(car),
      FleetVehicleRequestEnt.newInstance({ ...car, modelTypeCode: 'KE45' }),
    ],
  })
  const lines = await made('quotations', CreateFleetQuotationRequestEnt.toJson(fleet))
  expect(lines.map(({ modelTypeDesc }) => modelTypeDesc)).toEqual(['Cemara 1.5 AV', 'Kilat E45 Prime'])
  expect(new Set(lines.map(({ fleetId }) => fleetId)).size).toBe(1)
  expect(lines[0]?.fleetId).toBeTruthy()
  expect(await list('quotations')).toEqual(await list())
})

test('a corporate quotation waits for the manager, and waits again once it was changed', async () => {
  await server.actAs(CORPORATE_ADVISER)
  const request = CreateCsmQuotationRequestEnt.newInstance({ sellingPrice: '98000.0', remark: 'first', isCorporate: 1 })
  const [line] = await made('CSM/quotations', CreateCsmQuotationRequestEnt.toJson(request))
  expect(line).toMatchObject({ quotationStatus: 'PENDING APPROVAL', isCorporate: 1 })
  const { quotationId } = line ?? {}
  const decision = { quotationId, rejectReason: 'Too low' }
  expect((await server.call('POST', '/api/php/CSM/rejectQuotation', decision)).body.success).toBe(false)

  await server.actAs(CORPORATE_MANAGER)
  await ask('POST', 'CSM/rejectQuotation', decision)
  expect(await details(quotationId)).toMatchObject({ quotationStatus: 'REJECTED', rejectReason: 'Too low' })

  await server.actAs(CORPORATE_ADVISER)
  const changed = CreateCsmQuotationRequestEnt.toJson({ ...request, sellingPrice: '99000.0', remark: null })
  expect(await made(`updateQuotations?quotationId=${quotationId}`, changed)).toEqual([])
  expect(await details(quotationId)).toMatchObject({
    quotationStatus: 'PENDING APPROVAL',
    quotationNo: line?.quotationNo,
    sellingPrice: '99000.0',
    remark: null,
  })
})

test('a corporate fleet is approved car by car in one call, and changes with its cars', async () => {
  await server.actAs(CORPORATE_ADVISER)
  const car = (quotationId: string | null, modelTypeCode: string) =>
    CsmFleetVehicleRequestEnt.newInstance({ quotationId, modelTypeCode })
  const fleet = (fleetId: string | null, quotes: ReturnType<typeof car>[]) =>
    CreateCsmFleetQuotationRequestEnt.toJson(
      CreateCsmFleetQuotationRequestEnt.newInstance({ fleetId, quotationType: 'Fleet', quotes }),
    )
  const [first, second] = await made('CSM/quotations', fleet(null, [car('', 'KE45'), car('', 'KE60')]))
  const fleetId = first?.fleetId ?? null
  const members = async () => (await list()).filter((line) => line.fleetId === fleetId)

  await server.actAs(CORPORATE_MANAGER)
  await ask('POST', 'CSM/approveQuotation', { quotationIds: [first?.quotationId, second?.quotationId] })
  expect(await members()).toMatchObject(Array(2).fill({ quotationStatus: 'APPROVED' }))

  await server.actAs(CORPORATE_ADVISER)
  await ask('POST', 'updateQuotations', fleet(fleetId, [car(second?.quotationId ?? null, 'DM24M'), car('', 'KL15G')]))
  const after = await members()
  expect(after).toMatchObject([
    { quotationId: second?.quotationId, modelTypeDesc: 'Damar 2.4 M', quotationStatus: 'PENDING APPROVAL' },
    { modelTypeDesc: 'Kelana 1.5 G', quotationStatus: 'PENDING APPROVAL' },
  ])
  expect(after[1]?.quotationId).not.toBe(first?.quotationId)
})
