import 'fake-indexeddb/auto'
import { afterAll, beforeAll, beforeEach } from 'vitest'
import { AppDatabase } from '../../src/db/AppDatabase'
import { QELBusEvent } from '../../src/qel/core/QELBusEvent'
import { QELDatabase } from '../../src/qel/database/QELDatabase'
import { clearData } from '../../src/session/AuthenticationBloc'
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
