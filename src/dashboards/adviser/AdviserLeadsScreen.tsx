import { ContactListing } from '../../contacts/list/ContactListing'
import { getFilterStatus } from '../../masterdata/contactFilters'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { getAdviserLeads } from './adviserContacts'

/** The leads that an adviser was given, and what became of them. */
export function AdviserLeadsScreen(opening: Screens['AdviserLeads']) {
  return (
    <QELScreen screenCode="Lead Engagement" overlayStyle={overlay}>
      <BackToolbar light title="Lead Engagement" />
      <ContactListing
        label="Leads"
        counted="Contacts"
        makeList={(wanted) => getAdviserLeads(wanted, opening)}
        getStatuses={getFilterStatus}
      />
    </QELScreen>
  )
}
