// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { ColorDBEnt, ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { getVehicle } from './getVehicle'

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  await saveLoggedInProfile(UserEnt.newInstance({ dealerCode: 'D1', priceListCode: 'NORMAL' }))
  await database().transaction((rows) => {
    rows.saveList(ModelGroupDBEnt, [ModelGroupDBEnt.newInstance({ modelGroupId: 'M', modelGroupDesc: 'Merak' })])
    const variant = { modelGroupId: 'M', evStatus: true }
    rows.saveList(ModelTypeDBEnt, [
      ModelTypeDBEnt.newInstance({ ...variant, modelTypeCode: 'dear', status: '1' }),
      ModelTypeDBEnt.newInstance({ ...variant, modelTypeCode: 'withdrawn', status: '0' }),
    ])
    const price = { priceId: '1', priceListCode: 'NORMAL', modelTypeCode: 'dear', status: '1' }
    rows.saveList(PriceDBEnt, [PriceDBEnt.newInstance({ ...price, sellingPrice: '104900.00' })])
    const red = { colorCode: 'R21', colorDesc: 'Red' }
    rows.saveList(ColorDBEnt, [
      ColorDBEnt.newInstance({ ...red, id: '1', modelTypeCode: 'dear' }),
      ColorDBEnt.newInstance({ ...red, id: '2', modelTypeCode: 'withdrawn' }),
    ])
  })
})

test.each([
  ['dear', 'R21', { variant: { sellingPrice: '104900.00', evStatus: true }, color: { id: '1' } }],
  ['withdrawn', 'R21', { variant: { modelTypeCode: 'withdrawn' }, color: { id: '2' }, model: { modelGroupId: 'M' } }],
  ['dear', 'W01', { color: { colorCode: 'W01' } }],
  ['dear', null, { color: null }],
  ['unknown', 'R21', { variant: null, color: null, modelTypeCode: 'unknown', exteriorColor: 'R21' }],
])('a record with the variant %s in %s finds its car again', async (modelTypeCode, exteriorColor, car) => {
  expect(await getVehicle({ modelTypeCode, exteriorColor })).toMatchObject(car)
})

test('a booked car comes without the price of today', async () => {
  const car = await getVehicle({ modelTypeCode: 'dear', exteriorColor: 'R21', isBooked: true })
  expect(car.variant).toMatchObject({ modelTypeCode: 'dear', sellingPrice: null, priceListCode: null })
})
