import { format } from 'date-fns'
import { describe, expect, test, vi } from 'vitest'
import {
  CityEnt,
  ConfigEnt,
  CountryCodeEnt,
  DealerEnt,
  DealerMerchantEnt,
  PostcodeMappingEnt,
} from '../src/api/masterData'
import { AnnouncementEnt, EventEnt, MemoEnt } from '../src/api/notifications'
import { SpecFieldEnt, SpecGroupEnt, SpecValueEnt } from '../src/api/specifications'
import { SAEnt } from '../src/api/User'
import {
  AccessoryEnt,
  BrandModelEnt,
  ColorEnt,
  ModelGroupEnt,
  ModelTypeEnt,
  PriceEnt,
  PriceTypeEnt,
} from '../src/api/vehicles'
import type { AnyMapper } from '../src/qel/core/QELEnt'
import { serverForTests } from './TestClient'
import { TIME, TIME_T } from './times'

const ADVISER = '900101145678'
const OTHER_DEALERS_ADVISER = '930113011144'

const server = serverForTests(ADVISER)

const syncMasterData = (lastSyncDate: string | null = null) =>
  server.ask('POST', 'php/syncMasterData', { lastSyncDate })
const syncNotifications = (lastSyncDate: string | null = null) =>
  server.ask('POST', 'php/syncNotifications', { lastSyncDate })

/** What the next synchronisation of a device brings that has just copied everything. */
async function changes(change: () => Promise<unknown>): Promise<Record<string, unknown[]>> {
  const lastSync = format(new Date(), TIME_T)
  await change()
  const lists = Object.entries(await syncMasterData(lastSync)).filter(([, list]) => Array.isArray(list) && list.length)
  return Object.fromEntries(lists) as Record<string, unknown[]>
}

async function edit(name: string, change: (rows: Record<string, unknown>[]) => unknown[]) {
  const { body: rows } = await server.call('GET', `/dev/data/${name}`)
  expect((await server.call('PUT', `/dev/data/${name}`, change(rows))).status).toBe(200)
}

test('every row is a whole record of the app, each field of its kind', async () => {
  const master = await syncMasterData()
  const specs = await server.ask('POST', 'php/syncModelSpecs', null)
  const notices = await syncNotifications()
  const { events } = await server.ask('GET', 'php/syncEvents?lastSyncDate=null')
  const { saList } = await server.ask('GET', 'php/syncSA')
  const { subDealers } = await server.ask('POST', 'java/dealers/subDealer', { dealerCode: 'HQ08' })

  const lists: [AnyMapper, unknown[]][] = [
    [ModelGroupEnt, master.modelGroups],
    [ModelTypeEnt, master.modelTypes],
    [PriceEnt, master.prices],
    [PriceTypeEnt, master.priceTypes],
    [ColorEnt, master.colors],
    [AccessoryEnt, master.accessories],
    [BrandModelEnt, master.brandModels],
    [CityEnt, master.cities],
    [PostcodeMappingEnt, master.postcodeMaps],
    [ConfigEnt, master.configs],
    [CountryCodeEnt, master.countryCodes],
    [DealerMerchantEnt, [master.dealer]],
    [SpecGroupEnt, specs.specGroups],
    [SpecFieldEnt, specs.specFields],
    [SpecValueEnt, specs.specValues],
    [MemoEnt, notices.memos],
    [AnnouncementEnt, notices.announcements],
    [EventEnt, events],
    [SAEnt, saList],
    [DealerEnt, subDealers],
  ]
  for (const [mapper, rows] of lists) {
    expect(rows, mapper.entityName).not.toHaveLength(0)
    expect(rows.map((row) => mapper.toJson(mapper.toEntity(row)))).toEqual(rows)
  }
})

test('the lists of one answer fit together', async () => {
  const master = await syncMasterData()
  const { specGroups, specFields, specValues } = await server.ask('POST', 'php/syncModelSpecs', null)
  const refer = (rows: Record<string, string>[], key: string, to: Record<string, string>[], name = key) => {
    const known = new Set(to.map((row) => row[name]))
    expect(rows.filter((row) => !known.has(row[key] ?? ''))).toEqual([])
  }

  refer(master.modelTypes, 'modelGroupId', master.modelGroups)
  refer(master.modelGroups, 'modelGroupId', master.modelTypes)
  refer(master.accessories, 'modelGroupId', master.modelGroups)
  for (const list of [master.prices, master.colors]) refer(list, 'modelTypeCode', master.modelTypes)
  refer(master.modelTypes, 'modelTypeCode', master.prices)
  refer(master.prices, 'priceListCode', master.priceTypes)
  refer(master.postcodeMaps, 'cityCode', master.cities)
  refer(specFields, 'specGroupId', specGroups)
  refer(specValues, 'specFieldId', specFields)

  // The names of a contact's models are looked up under either.
  const interests = master.configs.filter(({ type }: { type: string }) => type === 'interested_kavro_models')
  refer(interests, 'id', master.modelGroups, 'modelGroupId')
})

describe('a delta', () => {
  test('is empty when nothing has changed', async () => {
    expect(await changes(async () => {})).toEqual({})
  })

  test('holds what was changed, added and taken away', async () => {
    const { cities, colors } = await syncMasterData()
    const fleet = { id: '1', type: 'maxNumOfCarsPerFleet', value: '3', status: '1', extra: null }

    const delta = await changes(async () => {
      await edit('colors', ([first, ...others]) => [{ ...first, colorDesc: 'Dusk' }, ...others])
      await edit('cities', ([, ...others]) => others)
      await edit('configs', (rows) => [...rows.filter(({ type }) => type !== fleet.type), fleet])
    })

    const modifiedDate = expect.any(String)
    expect(delta).toEqual({
      colors: [{ ...colors[0], colorDesc: 'Dusk', modifiedDate }],
      cities: [{ ...cities[0], status: '0' }],
      configs: [fleet],
    })
    expect(delta.colors?.[0]).not.toMatchObject({ modifiedDate: colors[0].modifiedDate })
    expect((await syncMasterData()).cities).toEqual(cities.slice(1))
  })

  test('begins with the very second that the device names', async () => {
    await edit('memos', ([first, ...others]) => [{ ...first, modifiedDate: '2026-05-04 10:20:30.000000' }, ...others])
    const { memos } = await syncNotifications()
    const has = async (time: string) => (await syncNotifications(time)).memos.some(isFirst)
    const isFirst = ({ memoId }: { memoId: string }) => memoId === memos[0].memoId

    expect(await has('2026-05-04 10:20:30')).toBe(true)
    expect(await has('2026-05-04 10:20:31')).toBe(false)
  })

  test.each([[undefined], [''], ['04/05/2026'], [1767225600]])('is refused since %j', async (lastSyncDate) => {
    const answer = await server.call('POST', '/api/php/syncMasterData', { lastSyncDate })
    expect(answer).toMatchObject({ status: 400, body: { success: false } })
  })
})

test('events are asked for in the address', async () => {
  const { events } = await server.ask('GET', 'php/syncEvents?lastSyncDate=null')
  expect(events.length).toBeGreaterThan(5)

  const lastSync = `${format(new Date(), TIME)}.123`
  await edit('events', ([first, ...others]) => [{ ...first, venue: 'Padang Awam' }, ...others])
  expect((await server.ask('GET', `php/syncEvents?lastSyncDate=${lastSync}`)).events).toMatchObject([
    { venue: 'Padang Awam' },
  ])
})

test('each dealer has advisers, notices and merchant details of its own', async () => {
  const read = async () => ({
    advisers: (await server.ask('GET', 'php/syncSA')).saList.map((adviser: { icNumber: string }) => adviser.icNumber),
    memos: (await syncNotifications()).memos.length,
    dealer: (await syncMasterData()).dealer,
  })
  const own = await read()
  await server.actAs(OTHER_DEALERS_ADVISER)
  const others = await read()

  expect(own.advisers).toContain(ADVISER)
  expect(others.advisers).toContain(OTHER_DEALERS_ADVISER)
  expect(own.advisers.filter((adviser: string) => others.advisers.includes(adviser))).toEqual([])
  expect(own.memos).toBe(others.memos + 1)
  expect(own.dealer.iPay88MerchantCode).toBeTruthy()
  expect(others.dealer.iPay88MerchantCode).toBeNull()
})

test('the sample data are the same each time, and move along with the day', async () => {
  const today = await syncNotifications()
  await server.call('POST', '/dev/reset')
  await server.actAs(ADVISER)
  expect({ ...(await syncNotifications()), lastSyncDate: today.lastSyncDate }).toEqual(today)

  vi.useFakeTimers({ now: Date.now() + 10 * 24 * 60 * 60 * 1000, toFake: ['Date'] })
  await server.call('POST', '/dev/reset')
  await server.actAs(ADVISER)
  const later = await syncNotifications()
  vi.useRealTimers()

  const daysBetween = (Date.parse(later.memos[0].createdDate) - Date.parse(today.memos[0].createdDate)) / 86_400_000
  expect(Math.round(daysBetween)).toBe(10)
})
