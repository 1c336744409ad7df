import { beforeAll, expect, test } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { AccessoryDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { getAccessoriesList, getAccessoriesTypes } from './accessoryLists'

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  const rows = [
    ['tint', 'Window Tint', '1,100.00', '3'],
    ['visors', 'door Visors', '120.00', '1'],
    ['mats', 'Floor Mats', '120.00', '2'],
  ].map(([id, description, retailPrice, accessoryType]) =>
    AccessoryDBEnt.newInstance({ id, description, retailPrice, accessoryType, modelGroupId: 'M', status: '1' }),
  )
  await database().saveList(AccessoryDBEnt, rows)
})

test('accessories come by name, whatever its letter case', async () => {
  expect((await getAccessoriesList('M')).map(({ id }) => id)).toEqual(['visors', 'mats', 'tint'])
})

test('on a pick-list, two accessories at one price are two entries', async () => {
  const entries = await getAccessoriesTypes('M', [1, 2])
  expect(entries.map(({ value, title, payload }) => [value, title, payload?.retailPrice])).toEqual([
    ['visors', 'door Visors (+RM120.00)', '120.00'],
    ['mats', 'Floor Mats (+RM120.00)', '120.00'],
  ])
  expect(await getAccessoriesTypes(null, [1, 2])).toEqual([])
})
