import { QELSharedPref } from '../qel/core/QELSharedPref'

const OWNER = 'pushOwner'

/** The server sends the pushes of the user whose data the device holds, as far as anybody knows. */
export function notePushesAsOwn(): Promise<void> {
  return QELSharedPref.get().save(OWNER, 'USER')
}

/** The user's data goes, but the server still sends their pushes to this device, until it has accepted it for the next one. */
export async function notePushesAsAnothers(): Promise<void> {
  if (QELSharedPref.get().getString(OWNER)) await QELSharedPref.get().save(OWNER, 'ANOTHER')
}

export function arePushesAnothers(): boolean {
  return QELSharedPref.get().getString(OWNER) === 'ANOTHER'
}
