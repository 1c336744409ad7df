import { QELSharedPref } from '../qel/core/QELSharedPref'

const OPENED = 'notificationOpened'

/** What a push can be about. */
export type PushSubject = 'new video' | 'new news' | 'memo' | 'announcement' | 'booking' | 'event'

/** What the notification is about that the user has tapped last, for the home screen to open. It survives a restart. */
export function keepOpenedPush(texts: readonly [PushSubject, ...string[]]): Promise<void> {
  return QELSharedPref.get().save(OPENED, texts)
}

/** Hands it over once; empty when there is nothing to open. */
export function takeOpenedPush(): string[] {
  const texts = QELSharedPref.get().getStringList(OPENED)
  if (texts.length > 0) clearOpenedPush()
  return texts
}

export function clearOpenedPush(): Promise<void> {
  return QELSharedPref.get().remove(OPENED)
}
