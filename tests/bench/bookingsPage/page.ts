import { getBookingListing } from '../../../src/bookings/lists/bookingLists'
import { AppDatabase } from '../../../src/db/AppDatabase'
import { BookingDraftDBEnt } from '../../../src/db/bookings'
import { SyncServiceDB } from '../../../src/db/SyncServiceDB'
import { ALL_VEHICLES } from '../../../src/model/DashboardEvFilterBean'
import { SearchKeywordBean } from '../../../src/model/SearchKeywordBean'
import { QELBusEvent } from '../../../src/qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { fetchLogin } from '../../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../../src/sync/SyncBloc'
import { time } from '../bare'

async function signIn(username: string) {
  QELBusEvent.build()
  await QELSharedPref.build()
  await loadConfigs(BuildType.DEV)
  await QELDatabase.build(AppDatabase)
  for (const { success, message } of [
    await fetchLogin('Passw0rd', username),
    await SyncBloc.syncAllMasterData(),
    await SyncBloc.syncNormalBooking(),
  ]) {
    if (!success) throw new Error(message ?? '')
  }
}

const listOf = (status: 'SUBMITTED' | 'DRAFT') =>
  getBookingListing(status, new SearchKeywordBean(), { evFilter: ALL_VEHICLES })

/** Milliseconds that reading the rows of all bookings takes, and opening their list. */
async function measureBookings() {
  const list = listOf('SUBMITTED')
  await SyncServiceDB.getBookingList() // neither of the two is to be the first to touch the file
  const read = await time(() => SyncServiceDB.getBookingList())
  const open = await time(() => list.reload())
  if (list.items.length < 4000) throw new Error(`There are only ${list.items.length} bookings`)
  await list.refresh() // what goes on behind the list must not slow the next run
  return { read, open }
}

/** As large as a photo of an identity card, or a signature, is in a draft. */
const PHOTO = { filename: 'photo.jpg', base64: 'x'.repeat(200_000) }

/** Milliseconds that the list of 30 drafts takes, each with photos or without. */
async function measureDrafts(hasPhotos: boolean) {
  const photos = hasPhotos ? { nricFront: PHOTO, nricBack: PHOTO, signature: PHOTO } : {}
  const drafts = Array.from({ length: 30 }, (_, index) =>
    BookingDraftDBEnt.newInstance({ bookingId: `draft ${index}`, callingName: 'Tan Wei Ling', status: '1', ...photos }),
  )
  await SyncServiceDB.syncDraftBookings(drafts)
  const list = listOf('DRAFT')
  await list.reload()
  if (list.items.length !== drafts.length) throw new Error('Drafts are missing')
  const openOften = () =>
    time(async () => {
      for (let run = 0; run < 50; run++) await list.reload()
    })
  await openOften() // the photos that were just written keep the browser busy for a while
  return openOften()
}

Object.assign(window, { signIn, measureBookings, measureDrafts })
