import { showContactDetail } from '../../contacts/detail/showContactDetail'
import { ContactListing } from '../../contacts/list/ContactListing'
import { getUnassignedStatusFilters } from '../../masterdata/contactFilters'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AdviserName } from './AdviserName'
import { getAdviserProspects } from './adviserContacts'

/** Whom an adviser won in a month, or who of them wants a test drive. */
export function AdviserProspectsScreen(opening: Screens['AdviserProspects']) {
  const { adviser, isTestDrive } = opening
  const title = `Sales Advisor's ${isTestDrive ? 'Test Drive' : 'Prospects'}`
  return (
    <AppScreen screenCode="SA Prospects" light title={title}>
      <ContactListing
        label="Prospects"
        counted="card"
        makeList={(wanted) => getAdviserProspects(wanted, opening)}
        getStatuses={getUnassignedStatusFilters}
        onOpen={({ contact }) => showContactDetail(contact.id, 'AssignedProspect')}
      >
        <AdviserName adviser={adviser} />
      </ContactListing>
    </AppScreen>
  )
}
