import { ContactListing } from '../../contacts/list/ContactListing'
import { getFilterStatus } from '../../masterdata/contactFilters'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { getAdviserLeads } from './adviserContacts'

/** The leads that an adviser was given, and what became of them. */
export function AdviserLeadsScreen(opening: Screens['AdviserLeads']) {
  return (
    <AppScreen screenCode="Lead Engagement" light title="Lead Engagement">
      <ContactListing
        label="Leads"
        counted="Contacts"
        makeList={(wanted) => getAdviserLeads(wanted, opening)}
        getStatuses={getFilterStatus}
      />
    </AppScreen>
  )
}
