import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { AssignLeadList } from './AssignLeadList'

/** The dealer's leads, which the manager gives to the advisers. */
export function LeadScreen({ evFilter }: Screens['Lead']) {
  return (
    <AppScreen screenCode="Leads" title="Leads">
      <AppTabs
        scrollable
        tabs={[
          { title: 'Not Assigned', page: <AssignLeadList listType="unassigned" evFilter={evFilter} /> },
          { title: 'Assigned', page: <AssignLeadList listType="assigned" evFilter={evFilter} /> },
        ]}
      />
    </AppScreen>
  )
}
