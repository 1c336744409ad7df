import { AppDatabase } from '../db/AppDatabase'
import { open } from '../device/SQLiteMemory'
import { QELDatabase } from '../qel/database/QELDatabase'
import { fetchLogin } from '../session/AuthenticationBloc'
import { syncAllMasterData } from '../sync/masterDataSync'

/** A sales adviser of the development server. */
const ADVISER = '900101145678'
let ready: Promise<void> | undefined

/** What a control of a feature stands on: somebody is signed in, and the tables are filled. Both last as long as the page. */
export function signInToSamples(): Promise<void> {
  ready ??= prepare()
  return ready
}

async function prepare(): Promise<void> {
  await QELDatabase.build(AppDatabase, open)
  await fetchLogin('Passw0rd', ADVISER)
  await syncAllMasterData()
}
