// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import type { LeadInterest } from '../../api/leadHistory'
import { UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { LeadInterestDBEnt } from '../../db/contacts'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { CalledOff } from '../../qel/core/CalledOff'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { dialogStack } from '../../qel/ui/QELDialog'
import { callOffSession } from '../../session/inSession'
import { SyncBloc } from '../../sync/SyncBloc'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { getVehicle } from '../../vehicles/price/getVehicle'
import { dropToasts } from '../../widgets/dialogs/toast'
import { ContactInterestBean } from './ContactInterestBean'
import { getLeadInterestFromDB } from './leadInterests'

/** What went to the server, in short; it stores everything. */
let sent: string[][] = []
const sync = vi.spyOn(SyncBloc, 'syncLeadInterests')
const store = async ({ newInterests = [] }: { newInterests?: LeadInterest[] } = {}) => {
  await new Promise((resolve) => setTimeout(resolve, 5))
  sent.push(newInterests.map(({ priceId, colorCode, status }) => `${priceId} ${colorCode} ${status}`))
  await database().transaction((rows) => rows.saveList(LeadInterestDBEnt, newInterests))
  return succeeded()
}

const carOf = (modelTypeCode: string, exteriorColor = 'RED') => getVehicle({ modelTypeCode, exteriorColor })

async function open() {
  const interests = new ContactInterestBean('siti')
  interests.take(await getLeadInterestFromDB('siti'))
  return interests
}
const colorsIn = ({ vehicles }: ContactInterestBean) => vehicles.map(({ color }) => color?.colorCode)

beforeAll(async () => {
  await QELSharedPref.build()
  await saveLoggedInProfile(UserEnt.newInstance({ priceListCode: 'NORMAL' }))
  await QELDatabase.build(AppDatabase)
  await database().transaction(async (rows) => {
    await rows.saveList(ModelGroupDBEnt, [ModelGroupDBEnt.newInstance({ modelGroupId: '1', modelGroupDesc: 'Merak' })])
    for (const modelTypeCode of ['old', 'new', 'withdrawn']) {
      const status = modelTypeCode === 'withdrawn' ? '0' : '1'
      await rows.saveList(ModelTypeDBEnt, [ModelTypeDBEnt.newInstance({ modelTypeCode, modelGroupId: '1', status })])
      // The user's price list has lost the withdrawn one.
      const priceListCode = modelTypeCode === 'withdrawn' ? 'FORMER' : 'NORMAL'
      const price = { modelTypeCode, priceListCode, sellingPrice: '98000.00', status: '1' }
      await rows.saveList(PriceDBEnt, [PriceDBEnt.newInstance({ priceId: `price of ${modelTypeCode}`, ...price })])
    }
  })
})

beforeEach(async () => {
  sent = []
  sync.mockImplementation(store)
  await database().transaction(async (rows) => {
    rows.clear(LeadInterestDBEnt)
    const interests = ['old', 'withdrawn', 'unknown', 'deleted'].map((name, index) =>
      LeadInterestDBEnt.newInstance({
        leadInterestId: name,
        leadId: 'siti',
        priceId: `price of ${name === 'deleted' ? 'old' : name}`,
        colorCode: 'RED',
        createdDate: new Date(2020, 0, index + 1),
        status: name === 'deleted' ? '0' : '1',
      }),
    )
    await rows.saveList(LeadInterestDBEnt, interests)
  })
})

test('neither a deleted interest nor a car that the device does not know is shown, a withdrawn car is', async () => {
  const { vehicles } = await open()
  expect(vehicles.map(({ id }) => id)).toEqual(['old', 'withdrawn'])
  expect(vehicles.map(({ vehiclePricing }) => vehiclePricing.sellingPrice)).toEqual(['98000.00', '98000.00'])
})

test('every change is sent once, one after another, under the id of its interest', async () => {
  const interests = await open()
  interests.vehicles.push(await carOf('new'))
  interests.save()
  interests.vehicles.push(await carOf('new', 'BLUE'))
  interests.save()
  interests.vehicles[1] = Object.assign(await carOf('withdrawn', 'GREEN'), { id: 'withdrawn' })
  interests.vehicles.shift()
  await interests.save()
  await interests.save()
  expect(sent.flat()).toEqual([
    'price of new RED 1',
    'price of withdrawn GREEN 1',
    'price of new BLUE 1',
    'price of old RED 0',
  ])
  expect(colorsIn(await open())).toEqual(['GREEN', 'RED', 'BLUE'])
})

test('what could not be saved stays, says so, and goes with the next try', async () => {
  const interests = await open()
  sync.mockResolvedValueOnce(failed('No internet connection found'))
  interests.vehicles.push(await carOf('new', 'BLUE'))
  await interests.save()
  expect(interests.isUnsaved).toBe(true)

  // Meanwhile the server's rows come in, with a change of another device.
  const [row] = await readRows(SyncServiceDB.getLeadInterestByLeadId('siti'))
  const changed = LeadInterestDBEnt.newInstance({ ...row, colorCode: 'GREY' })
  await database().transaction((rows) => rows.saveList(LeadInterestDBEnt, [changed]))
  interests.take(await getLeadInterestFromDB('siti'))
  expect(colorsIn(interests)).toEqual(['GREY', 'RED', 'BLUE'])

  await interests.save()
  expect([sent, interests.isUnsaved]).toEqual([[['price of new BLUE 1']], false])
})

test.each([
  [1, 'whose try was the last', 0],
  [0, 'that went with the next try', 1],
])('%i messages tell of a change %s', async (count, _, later) => {
  dropToasts()
  const interests = await open()
  sync.mockResolvedValueOnce(failed('No internet connection found'))
  interests.vehicles.push(await carOf('new', 'BLUE'))
  const tries = [interests.save()]
  for (let each = 0; each < later; each++) tries.push(interests.save())
  await Promise.all(tries)
  expect(dialogStack.dialogs.filter(({ closing }) => !closing)).toHaveLength(count)
})

test.each([
  ['removal', '0', 'price of new BLUE 1', 'price of old RED 0'],
  ['car', '1', 'price of old RED 0', 'price of new BLUE 1'],
])('a refused %s keeps nothing else out, and goes alone with the next try', async (_, status, taken, refused) => {
  dropToasts()
  const interests = await open()
  sync.mockImplementation(async (options) =>
    options?.newInterests?.some((interest) => interest.status === status) ? failed('Not yours') : store(options),
  )
  interests.vehicles.shift()
  interests.vehicles.push(await carOf('new', 'BLUE'))
  await interests.save()
  expect([sent, interests.isUnsaved]).toEqual([[[taken]], true])
  expect(dialogStack.dialogs.filter(({ closing }) => !closing)).toHaveLength(1)

  sync.mockImplementation(store)
  await interests.save()
  expect([sent, interests.isUnsaved]).toEqual([[[taken], [refused]], false])
})

test('what has arrived although its answer was lost is not called unsaved for long', async () => {
  const interests = await open()
  sync.mockImplementationOnce(async (options) => {
    await store(options)
    return failed('The connection to the server failed')
  })
  interests.vehicles.push(await carOf('new', 'BLUE'))
  await interests.save()
  expect(interests.isUnsaved).toBe(true)
  interests.take(await getLeadInterestFromDB('siti'))
  expect(interests.isUnsaved).toBe(false)
})

test('a change that waits for another one ends with the session, and can be saved in the next', async () => {
  sync.mockClear().mockReturnValue(new Promise(() => {}))
  const interests = await open()
  const saves = []
  for (const car of [await carOf('new'), await carOf('old', 'BLUE')]) {
    interests.vehicles.push(car)
    saves.push(interests.save())
  }
  await vi.waitFor(() => expect(sync).toHaveBeenCalled())
  const ends = saves.map((save) => expect(save).rejects.toThrow(CalledOff))
  callOffSession()
  await Promise.all(ends)
  expect(sync).toHaveBeenCalledOnce()

  sync.mockImplementation(store)
  await interests.save()
  expect(sent.flat()).toEqual(['price of new RED 1', 'price of old BLUE 1'])
})

test('a car that is shown costs what it costs today', async () => {
  const interests = await open()
  const price = await SyncServiceDB.getPriceByPriceId('price of old')
  const dearer = PriceDBEnt.newInstance({ ...price, sellingPrice: '99000.00' })
  await database().transaction((rows) => rows.saveList(PriceDBEnt, [dearer]))
  interests.take(await getLeadInterestFromDB('siti'))
  expect(interests.vehicles[0]?.vehiclePricing.sellingPrice).toBe('99000.00')
  expect(interests.isSaved()).toBe(true)
})
