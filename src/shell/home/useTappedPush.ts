import { when } from 'mobx'
import { useContext, useEffect, useEffectEvent } from 'react'
import { getBookingRows } from '../../bookings/bookingRows'
import { showSubmittedBooking } from '../../bookings/lists/showBooking'
import { wait } from '../../qel/core/QELCodeUtil'
import { putInSafety } from '../../qel/ui/putInSafety'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import { useIsLeft } from '../../qel/ui/useIsLeft'
import { SyncBloc } from '../../sync/SyncBloc'
import { unlessSlow } from '../../sync/unlessSlow'
import { type PushSubject, takeOpenedPush } from '../../user/openedPush'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import { openProductInformation } from '../openProductInformation'

/** What opens for each. */
const SUBJECTS: Record<PushSubject, (showReminders: () => void, ...details: string[]) => unknown> = {
  'new video': () => openProductInformation(),
  'new news': () => openProductInformation(1),
  memo: () => QELNavigator.pushOnce('Notification'),
  announcement: () => QELNavigator.pushOnce('Notification', { initialTab: 1 }),
  event: (showReminders) => {
    SyncBloc.syncEvents()
    showReminders()
  },
  booking: (_, id = '', text = '') => openBooking(id, text),
}

const isSubject = (text: string): text is PushSubject => Object.hasOwn(SUBJECTS, text)

/** Opens what the tapped push is about, over whatever screen is in front: one that has started the app, and all others. */
export function useTappedPush(showReminders: () => void): void {
  const isLeft = useIsLeft()
  const screen = useContext(ScreenContext)
  const open = useEffectEvent(async () => {
    await dialogsGone()
    await putInSafety()
    await when(() => QELNavigator.locked().length === 0) // nobody is led past the sign-in
    if (isLeft() || screen?.closing) return // it stays for the user's next visit
    const [subject = '', ...details] = takeOpenedPush()
    if (isSubject(subject)) await SUBJECTS[subject](showReminders, ...details)
  })
  useEffect(() => {
    open()
  }, [])
  useBusEvent(({ code }) => {
    if (isSubject(code)) open()
  })
}

/** Longer than a dialog takes to go. */
const AFTER_DIALOG = 400

/** A dialog lies over every screen, and many a one closes the screen in front when it has gone. */
async function dialogsGone(): Promise<void> {
  const find = () => dialogStack.dialogs.find(({ options }) => options.modal !== false)
  for (let dialog = find(); dialog; dialog = find()) {
    await dialog.closed
    await wait(AFTER_DIALOG)
  }
}

async function openBooking(id: string, text: string): Promise<void> {
  const isFleet = text.toLowerCase().includes('fleet')
  const news = await whileLoading(async () => {
    const answer = isFleet ? SyncBloc.syncFleetBooking() : SyncBloc.syncNormalBooking()
    // The page of one that the phone has follows the server by itself.
    const isKnown = (await getBookingRows(id, isFleet)).length > 0
    return isKnown ? unlessSlow(answer) : answer
  })
  await showSubmittedBooking(isFleet ? { fleetId: id } : { bookingId: id }, news ?? undefined)
}
