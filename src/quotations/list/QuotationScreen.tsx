import { QuotationStatus } from '../../model/QuotationStatus'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { isCSM } from '../../user/UserBloc'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppTabs } from '../../widgets/bars/AppTabs'
import { getCSMQuotationListing, getQuotationListing } from '../quotationLists'
import { QuotationListing } from './QuotationListing'

/** What corporate sales have to decide and what was decided, or all that the user has offered. */
export function QuotationScreen({ status }: Screens['Quotation']) {
  return (
    <AppScreen screenCode="Quotations" title="Quotations">
      {isCSM() ? <ByStatus first={status} /> : <QuotationListing label="Quotations" load={getQuotationListing} />}
      <AppBottomNavigationBarSingleButton
        label="+ New Quotation"
        onPress={() => QELNavigator.push('NewQuotation', {})}
      />
    </AppScreen>
  )
}

const TABS = {
  Pending: QuotationStatus.PENDING,
  Approved: QuotationStatus.APPROVED,
  Rejected: QuotationStatus.REJECTED,
}

function ByStatus({ first = QuotationStatus.PENDING }: { first?: QuotationStatus }) {
  return (
    <AppTabs
      first={Object.values(TABS).indexOf(first)}
      tabs={Object.entries(TABS).map(([title, status]) => ({
        title,
        page: (
          <QuotationListing
            label={`${title} Quotations`}
            countLabel={`${title} count:`}
            load={() => getCSMQuotationListing(status)}
          />
        ),
      }))}
    />
  )
}
