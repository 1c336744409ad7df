import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach } from 'vitest'
import { AppDatabase } from '../../src/db/AppDatabase'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import { clearData, fetchLogin } from '../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../src/sync/SyncBloc'
import { ApiServer } from './ApiServer'

/** Of the file's tests, once they run. */
export let server: ApiServer

/** Has every test of a file begin with the sample data on the development server, and nobody signed in on the device. */
export function startAppOverServer(): void {
  beforeAll(async () => {
    server = await ApiServer.start()
    QELBusEvent.build()
    await QELDatabase.build(AppDatabase)
  })
  afterAll(() => server.stop())
  beforeEach(async () => {
    await server.reset()
    await clearData()
  })
}

/** Signs a sample user in. The device gets the pick-lists and the cars. */
export async function openSession(user: string): Promise<void> {
  await fetchLogin('Passw0rd', user)
  await SyncBloc.syncAllMasterData()
}
