import { useState } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AssignPreBookingList } from './AssignPreBookingList'

const TABS = ['Not Assigned', 'Assigned']

/** What customers have booked online, which the manager gives to the advisers. */
export function PreBookingScreen({ evFilter }: Screens['PreBooking']) {
  const [tab, selectTab] = useState(0)
  return (
    <QELScreen screenCode="PreBook" overlayStyle={overlay}>
      <BackToolbar title="Pre-Booking" />
      <AppTabBar scrollable titles={TABS} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TABS} selected={tab} onSelect={selectTab}>
        <AssignPreBookingList type="UNASSIGNED" evFilter={evFilter} managerMode />
        <AssignPreBookingList type="ASSIGNED" evFilter={evFilter} managerMode />
      </AppSwipePages>
    </QELScreen>
  )
}
