// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { UserEnt } from '../../api/User'
import { AppDatabase, database } from '../../db/AppDatabase'
import { ColorDBEnt, ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../db/vehicles'
import { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { categoryFromString } from '../../model/BookingCategory'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { QELDatabase } from '../../qel/database/QELDatabase'
import { saveLoggedInProfile } from '../../user/UserBloc'
import { getCatalogueList, getColorsListByModelType, getVariantListByGroup } from './CarModelBloc'
import { getPriceListCode } from './getPriceListCode'
import type { SaleTerms } from './SaleTerms'

const entry = (text: string) => new AppDropdownSelectionBean({ value: text.toLowerCase(), label: text })
const terms = (category: string | null, priceStructure: string | null, priceType = 'Special'): SaleTerms => ({
  category: category === null ? null : categoryFromString(category),
  priceStructure: priceStructure === null ? null : entry(priceStructure),
  priceType: entry(priceType),
  jpjOwnerCategory: null,
  evStatus: null,
})

beforeAll(async () => {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  const lists = { specialPriceListCode: 'SPECIAL', govPriceListCode: 'GOV', tourismPriceListCode: 'TOURISM' }
  await saveLoggedInProfile(UserEnt.newInstance({ dealerCode: 'D1', priceListCode: 'NORMAL', ...lists }))

  const models = { Merak: 'M', Helang: 'H', Unpriced: 'U', Withdrawn: 'W' }
  const variants = ['M dear', 'M cheap', 'M same', 'M empty', 'M withdrawn', 'M other', 'H only', 'U none', 'W left']
  const prices = {
    NORMAL: {
      dear: '104900.00',
      cheap: '98900.00',
      same: '98,900.00',
      empty: '',
      withdrawn: '1.00',
      other: '1.00',
      only: '100000.00',
      left: '1.00',
    },
    GOV: { dear: '90000.00' },
  }
  await database().transaction((rows) => {
    const groups = Object.entries(models).map(([modelGroupDesc, modelGroupId]) =>
      ModelGroupDBEnt.newInstance({
        modelGroupId,
        modelGroupDesc,
        image: `${modelGroupDesc}.svg`,
        status: modelGroupId === 'W' ? '0' : '1',
      }),
    )
    rows.saveList(ModelGroupDBEnt, groups)
    const types = variants.map((text) => {
      const [modelGroupId = '', modelTypeCode = ''] = text.split(' ')
      const status = modelTypeCode === 'withdrawn' ? '0' : '1'
      const dealers = { allDealers: '0', dealerInvolved: [modelTypeCode === 'other' ? 'D2' : 'D1'] }
      const evStatus = modelGroupId === 'M'
      return ModelTypeDBEnt.newInstance({ modelTypeCode, modelGroupId, status, showStatus: '1', evStatus, ...dealers })
    })
    rows.saveList(ModelTypeDBEnt, types)
    for (const [priceListCode, list] of Object.entries(prices)) {
      const found = Object.entries(list).map(([modelTypeCode, sellingPrice]) => {
        const fees = { numberPlate: '50.00', compNumberPlate: '55.00', fgnNumberPlate: '60.00' }
        const priceId = priceListCode + modelTypeCode
        return PriceDBEnt.newInstance({ priceId, priceListCode, modelTypeCode, sellingPrice, status: '1', ...fees })
      })
      rows.saveList(PriceDBEnt, found)
    }
    const colors = ['1 dear', '2 withdrawn', '3 withdrawn 0'].map((text) => {
      const [id = '', modelTypeCode = '', status = null] = text.split(' ')
      return ColorDBEnt.newInstance({ id, modelTypeCode, colorCode: 'R21', colorDesc: 'Red', status })
    })
    rows.saveList(ColorDBEnt, colors)
  })
})

test.each([
  [null, 'Pakar', 'NORMAL'],
  ['GOVERNMENT', null, 'NORMAL'],
  ['PRIVATE', 'PAKAR', 'GOV'],
  ['PRIVATE', 'Parliament', 'GOV'],
  ['PRIVATE', 'Government-PBT', 'GOV'],
  ['PRIVATE', 'Embassy', 'SPECIAL'],
  ['PRIVATE', 'Tourism', 'NORMAL'],
  ['COMPANY', 'Embassy', 'SPECIAL'],
  ['COMPANY', 'Government', 'SPECIAL'],
  ['COMPANY', 'Tourism', 'TOURISM'],
  ['COMPANY', 'Pakar', 'NORMAL'],
  ['GOVERNMENT', '', 'GOV'],
  ['GOVERNMENT', 'Government', 'SPECIAL'],
])('a sale to %s with the price structure %s is priced by the list %s', (category, structure, list) => {
  expect(getPriceListCode(terms(category, structure))).toBe(list)
})

test('at normal prices, a government pays by its own list', () => {
  expect(getPriceListCode(terms('GOVERNMENT', 'Pakar', 'Normal'))).toBe('GOV')
})

test('a model stands in the list as its cheapest variant, by price as a number', async () => {
  const list = await getCatalogueList()
  expect(list.map(({ modelGroupDesc, modelTypeCode }) => `${modelGroupDesc} ${modelTypeCode}`)).toEqual([
    'Merak cheap',
    'Helang only',
  ])
  const fees = { numberPlate: '50.00', compNumberPlate: '55.00', fgnNumberPlate: '60.00' }
  expect(list[0]).toMatchObject({ sellingPrice: '98900.00', modelGroupImage: 'Merak.svg', evStatus: true, ...fees })
})

test('model list and variants follow the terms of the sale alike', async () => {
  const codes = async (group: string, sale?: SaleTerms) =>
    (await getVariantListByGroup(group, sale)).map(({ value }) => value)
  expect(await codes('M')).toEqual(['cheap', 'same', 'dear'])
  const pbt = terms('PRIVATE', 'Government-PBT')
  expect((await getCatalogueList(pbt)).map(({ modelTypeCode }) => modelTypeCode)).toEqual(['dear'])
  expect([await codes('M', pbt), await codes('H', pbt)]).toEqual([['dear'], []])
})

test('colours are those of the variant that can still be had', async () => {
  expect((await getColorsListByModelType('withdrawn')).map(({ value, title }) => [value, title])).toEqual([
    ['2', 'Red'],
  ])
  expect(await getColorsListByModelType(null)).toEqual([])
})
