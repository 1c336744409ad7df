// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import { loadModelNames } from '../../src/contacts/modelNames'
import { AppDatabase } from '../../src/db/AppDatabase'
import { SyncServiceDB } from '../../src/db/SyncServiceDB'
import {
  getEditCorporateProspectBean,
  saveNewCorporateProspect,
} from '../../src/prospects/corporate/CorporateProspectBloc'
import {
  getEditIndividualProspectBean,
  saveNewIndividualProspect,
} from '../../src/prospects/individual/IndividualProspectBloc'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import { clearData, fetchLogin } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ApiServer } from './ApiServer'

type Stored = Record<string, unknown>

let server: ApiServer
beforeAll(async () => {
  server = await ApiServer.start()
  QELBusEvent.build()
  await QELDatabase.build(AppDatabase)
})
afterAll(() => server.stop())
beforeEach(async () => {
  await server.reset()
  await clearData()
  const [seller] = (await server.users()).filter(({ about }) => /compan/i.test(about))
  await fetchLogin('Passw0rd', seller?.username ?? '')
  await SyncBloc.syncAllMasterData()
  await SyncBloc.syncLeadCustomers()
  await SyncBloc.syncCorporateCustomers()
})

/** What the app last sent. */
async function sent(): Promise<Stored> {
  const last = (await server.requests()).at(-1) as { body?: { leadsCustomers?: Stored[] } } | undefined
  return last?.body?.leadsCustomers?.[0] ?? {}
}

test('every person and company that is saved untouched stays as it was', async () => {
  const before = [...(await server.data<Stored>('contacts')), ...(await server.data<Stored>('companies'))]
  const names = await loadModelNames()
  const wanted = (leadId: string | null) => {
    const row = before.find((each) => each.leadId === leadId)
    const models = row?.interestedModelsM as string[] | null | undefined
    // A model's name may stand for its id.
    const interestedModelsM = models?.map((text) => names.get(text) ?? text) ?? models
    return { ...row, ...(models !== undefined && { interestedModelsM }), modifiedDate: expect.anything() }
  }
  const people = (await SyncServiceDB.getLeadCustomers()) ?? []
  const companies = (await SyncServiceDB.getCorporateCustomers()) ?? []
  expect([people.length, companies.length]).not.toContain(0)
  for (const { leadId } of people) {
    const bean = await getEditIndividualProspectBean(leadId ?? '')
    expect(bean && (await saveNewIndividualProspect(bean))).toMatchObject({ success: true, data: leadId })
    expect(await sent()).toEqual(wanted(leadId))
  }
  for (const { leadId } of companies) {
    const bean = await getEditCorporateProspectBean(leadId ?? '')
    expect(bean && (await saveNewCorporateProspect(bean))).toMatchObject({ success: true, data: leadId })
    expect(await sent()).toEqual(wanted(leadId))
  }
})
