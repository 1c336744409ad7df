import { useState } from 'react'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { AssignLeadList } from './AssignLeadList'

const TABS = ['Not Assigned', 'Assigned']

/** The dealer's leads, which the manager gives to the advisers. */
export function LeadScreen({ evFilter }: Screens['Lead']) {
  const [tab, selectTab] = useState(0)
  return (
    <QELScreen screenCode="Leads" overlayStyle={overlay}>
      <BackToolbar title="Leads" />
      <AppTabBar scrollable titles={TABS} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TABS} selected={tab} onSelect={selectTab}>
        <AssignLeadList listType="unassigned" evFilter={evFilter} />
        <AssignLeadList listType="assigned" evFilter={evFilter} />
      </AppSwipePages>
    </QELScreen>
  )
}
