import { beforeAll, expect, test } from 'vitest'
import { AppDatabase, database } from '../../db/AppDatabase'
import { SpecFieldDBEnt, SpecGroupDBEnt, SpecValueDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { getCarsCompareList } from './getCarsCompareList'
import { getCompareBean } from './getCompareBean'

const SHEET = { Engine: ['Power', 'Range'], Safety: ['Airbags', 'Camera'], Space: ['Seats'], Empty: [] }

/** What each car has, by field. A model with a single variant has no name for it. */
const CARS = {
  'Merak 1.5 G': { Power: '80 kW', Airbags: '2', Camera: null, Seats: '' },
  'Helang 2.0 -': { Power: '', Range: '400 km', Airbags: '6' },
  'Merak 1.5 AV': { Power: '90 kW' },
  'Merak 1.3 E': { Power: '70 kW' },
  '- - -': { Power: '1 kW' },
}

beforeAll(async () => {
  await QELSharedPref.build({}, memoryPreferences())
  await QELDatabase.build(AppDatabase)
  const groups = Object.keys(SHEET).map((name) => SpecGroupDBEnt.newInstance({ specGroupId: name, name }))
  const fields = Object.entries(SHEET).flatMap(([specGroupId, names]) =>
    names.map((name) => SpecFieldDBEnt.newInstance({ specFieldId: name, specGroupId, name })),
  )
  const values = Object.entries(CARS).flatMap(([car, has]) => {
    const [model = null, type = null, variant = null] = car.split(' ').map((part) => (part === '-' ? null : part))
    return Object.entries(has).map(([specFieldId, value]) => {
      const specGroupId = fields.find((field) => field.specFieldId === specFieldId)?.specGroupId
      return SpecValueDBEnt.newInstance({ model, type, variant, value, specFieldId, specGroupId })
    })
  })
  await database().transaction((rows) => {
    rows.saveList(SpecGroupDBEnt, groups)
    rows.saveList(SpecFieldDBEnt, fields)
    rows.saveList(SpecValueDBEnt, values)
  })
})

test('the cars to compare stand under their models', async () => {
  const models = await getCarsCompareList()
  expect(models.map(({ name, variants }) => [name, ...variants.map((car) => car.name)])).toEqual([
    ['Helang 2.0', 'Helang 2.0'],
    ['Merak 1.3', 'Merak 1.3 E'],
    ['Merak 1.5', 'Merak 1.5 G', 'Merak 1.5 AV'],
  ])
})

test.each([
  ['Merak 1.5 G', 'Helang 2.0', ['# Engine', 'Power|80 kW|', 'Range|-|400 km', '# Safety', 'Airbags|2|6']],
  ['Merak 1.5 G', null, ['# Engine', 'Power|80 kW|-', '# Safety', 'Airbags|2|-']],
  [null, 'Merak 1.5 AV', ['# Engine', 'Power|-|90 kW']],
  [null, null, []],
])('%s beside %s: only lines that one of them has, under their headings', async (carA, carB, lines) => {
  const cars = (await getCarsCompareList()).flatMap(({ variants }) => variants)
  const find = (name: string | null) => cars.find((car) => car.name === name) ?? null
  const rows = await getCompareBean(find(carA), find(carB))
  expect(rows.map((row) => (row.isHeader ? `# ${row.name}` : [row.name, row.valueA, row.valueB].join('|')))).toEqual(
    lines,
  )
})
