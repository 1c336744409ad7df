import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { getQuotationListingByLeadID } from '../quotationLists'
import { QuotationListing } from './QuotationListing'

/** What a contact was offered. */
export function QuotationHistoryScreen({ leadId }: Screens['QuotationHistory']) {
  return (
    <AppScreen screenCode="QuotationHistory" light title="Quotation History">
      <QuotationListing label="Quotations" load={() => getQuotationListingByLeadID(leadId)} />
    </AppScreen>
  )
}
