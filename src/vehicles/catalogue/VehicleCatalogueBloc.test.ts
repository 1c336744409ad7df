// @vitest-environment jsdom
import { expect, test, vi } from 'vitest'
import { ModelGroupDBEnt } from '../../db/vehicles'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { carModel } from '../models/CarModelBean'
import type { OfferedModel } from '../models/getOfferedModels'
import { getAllCarVariants, getCatalogueList } from './VehicleCatalogueBloc'

vi.mock('../models/getOfferedModels', () => ({ getOfferedModels: async () => models }))
vi.mock('../models/carTables', () => ({ CAR_TABLES: [], fetchMissingCars: async () => ({ success: true }) }))

const car = (variant: string, sellingPrice: string) => carModel({ variant, sellingPrice })
const group = (modelGroupDesc: string, evStatus: boolean | null, brochureLink: string | null) =>
  ModelGroupDBEnt.newInstance({ modelGroupDesc, evStatus, brochureLink })

const models: OfferedModel[] = [
  {
    group: group('Helang', true, '/brochures/helang.html'),
    variants: [car('H90', '90.00'), car('H99', '99.00'), car('H99 also', '99.00'), car('H120', '120.00')],
  },
  { group: group('Merak', null, ''), variants: [car('M100', '100.01')] },
  { group: group('Tiung', false, 'javascript:alert(1)'), variants: [car('T100', '100.00')] },
]

const names = (entries: readonly { name: string | null }[]) => entries.map(({ name }) => name)

test('the catalogue has the models at their lowest prices, with the full addresses of their brochures', async () => {
  const list = await getCatalogueList()
  expect(list.map(({ name, price, brochureLink }) => [name, price, brochureLink])).toEqual([
    ['Helang', 90, `${location.origin}/brochures/helang.html`],
    ['Merak', 100.01, null],
    ['Tiung', 100, null],
  ])
})

test.each([
  ['ALL', ['Helang', 'Merak', 'Tiung']],
  ['EV', ['Helang']],
  ['NON_EV', ['Merak', 'Tiung']],
])('the filter %s shows %s', async (value, expected) => {
  expect(names(await getCatalogueList({ label: value, value }))).toEqual(expected)
})

test.each([
  ['100', ['T100', 'H99']],
  ['100.01', ['M100', 'T100', 'H99']],
  ['89.99', []],
  ['', []],
])('a budget of "%s" finds the best of each model, the dearest first', async (keyword, expected) => {
  const list = getAllCarVariants(new SearchKeywordBean({ keyword }))
  await list.reload()
  expect(names(list.items)).toEqual(expected)
  expect(list.items.every(({ isVariant }) => isVariant)).toBe(true)
})
