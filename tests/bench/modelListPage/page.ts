import { UserEnt } from '../../../src/api/User'
import { AppDatabase, database } from '../../../src/db/AppDatabase'
import { SyncServiceDB } from '../../../src/db/SyncServiceDB'
import { ModelGroupDBEnt, ModelTypeDBEnt, PriceDBEnt } from '../../../src/db/vehicles'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { equals } from '../../../src/qel/database/QELDBQuery'
import { saveLoggedInProfile } from '../../../src/user/UserBloc'
import { getCatalogueList } from '../../../src/vehicles/models/CarModelBloc'
import { time } from '../bare'

const MODELS = 50
const VARIANTS = 500
const LISTS = ['PL01', 'PL02', 'PL03', 'PL04']

export interface Times {
  readonly list: number
  readonly queries: number
}

async function measure(): Promise<Times> {
  return {
    list: await time(async () => {
      const models = await getCatalogueList()
      if (models.length !== MODELS) throw new Error(`${models.length} models came back`)
    }),
    queries: await time(() =>
      Promise.all([
        SyncServiceDB.getModelGroup(),
        SyncServiceDB.getOfferedModelTypes('KT01'),
        database().getList(PriceDBEnt, { where: equals('priceListCode', 'PL01') }),
      ]),
    ),
  }
}

async function start() {
  await QELSharedPref.build()
  await QELDatabase.build(AppDatabase)
  await saveLoggedInProfile(UserEnt.newInstance({ dealerCode: 'KT01', priceListCode: 'PL01' }))
  const models = Array.from({ length: MODELS }, (_, index) =>
    ModelGroupDBEnt.newInstance({ modelGroupId: `${index}`, modelGroupDesc: `Model ${index}` }),
  )
  const variants = Array.from({ length: VARIANTS }, (_, index) => {
    const names = { modelTypeCode: `V${index}`, modelTypeDesc: `Variant ${index}`, modelGroupId: `${index % MODELS}` }
    return ModelTypeDBEnt.newInstance({ ...names, status: '1', showStatus: '1', allDealers: '1' })
  })
  const prices = variants.flatMap(({ modelTypeCode }, index) =>
    LISTS.map((priceListCode) => {
      const amounts = { sellingPrice: `${40_000 + index}.00`, insurancePremium: '2000.00', roadTax: '90.00' }
      const priceId = `${priceListCode} ${index}`
      return PriceDBEnt.newInstance({ priceId, priceListCode, modelTypeCode, status: '1', ...amounts })
    }),
  )
  await database().saveList(ModelGroupDBEnt, models)
  await database().saveList(ModelTypeDBEnt, variants)
  await database().saveList(PriceDBEnt, prices)
}

Object.assign(window, { ready: start(), measure })
