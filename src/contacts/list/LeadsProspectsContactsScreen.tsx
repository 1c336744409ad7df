import { getFilterStatus, getSALeadsFilterStatus, getUnassignedStatusFilters } from '../../masterdata/contactFilters'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { CustomerType } from '../../model/CustomerType'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { showContactDetail } from '../detail/showContactDetail'
import { ContactListing } from './ContactListing'
import { getLeadsProspectsContacts } from './getLeadsProspectsContacts'

type Opening = Screens['LeadsProspectsContacts']

/** What a list is called, and which statuses can be chosen above it. */
const TYPES: Record<CustomerType, { title: string; statuses: () => AppDropdownSelectionBean[] }> = {
  CONTACT: { title: 'Contacts', statuses: getFilterStatus },
  LEAD: { title: 'Leads', statuses: getSALeadsFilterStatus },
  PROSPECT: { title: 'Prospects', statuses: getUnassignedStatusFilters },
  TESTDRIVE: { title: "Sales Advisor's Test Drive", statuses: getUnassignedStatusFilters },
}

/** The adviser's contacts as a tab of the home screen, or those that a figure of the dashboard counts. */
export function LeadsProspectsContactsScreen(opening: Opening) {
  if (opening.customerType === 'CONTACT') return <Contacts {...opening} />
  return (
    <AppScreen screenCode="LeadsProspectsContacts" light title={TYPES[opening.customerType].title}>
      <Contacts {...opening} />
    </AppScreen>
  )
}

function Contacts(opening: Opening) {
  const { title, statuses } = TYPES[opening.customerType]
  return (
    <ContactListing
      label={title}
      makeList={(wanted) => getLeadsProspectsContacts(wanted, opening)}
      getStatuses={statuses}
      onOpen={({ id }) => showContactDetail(id)}
    />
  )
}
