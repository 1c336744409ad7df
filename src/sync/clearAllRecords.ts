import { UserService } from '../api/UserService'
import { AppDatabase, clearAllTables } from '../db/AppDatabase'
import type { DataResult } from '../qel/core/DataResult'
import { errorText, logQEL } from '../qel/core/logQEL'
import { QELDatabase } from '../qel/database/QELDatabase'
import { QELPush } from '../qel/push/QELPush'
import { clearOpenedPush } from '../user/openedPush'
import { clearProfileImage } from '../user/ProfileImage'
import { notePushesAsAnothers } from '../user/pushOwner'
import { currentConversation, dropLateAnswers } from './conversation'

/**
 * Removes all that belongs to a user: the server's data, drafts that were never sent, the photo, the choice of
 * notifications, what was tapped among them and what the phone still shows. Answers that are still on their way are
 * dropped. False when anything is left.
 */
export function clearAllRecords(): Promise<boolean> {
  dropLateAnswers()
  QELPush.clear()
  const done = Promise.all([clearAllTables(), notePushesAsAnothers()]).then(async ([isCleared]) => {
    await Promise.all([clearProfileImage(), clearOpenedPush(), UserService.saveNotiPref(false)])
    return isCleared
  })
  const result = done.catch((error) => {
    logQEL('SyncBloc', `Clear data failed with error : ${errorText(error)}`)
    return false
  })
  currentConversation().ready = result
  return result
}

/** Puts empty tables in the place of damaged ones. Nothing that was asked for before is stored in them. */
export function beginAnew(): Promise<DataResult<unknown>> {
  dropLateAnswers()
  const result = QELDatabase.buildAnew(AppDatabase)
  currentConversation().ready = result
  return result
}
