import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { getQuotationListingByLeadID } from '../quotationLists'
import { QuotationListing } from './QuotationListing'

/** What a contact was offered. */
export function QuotationHistoryScreen({ leadId }: Screens['QuotationHistory']) {
  return (
    <QELScreen screenCode="QuotationHistory" overlayStyle={overlay}>
      <BackToolbar light title="Quotation History" />
      <QuotationListing label="Quotations" load={() => getQuotationListingByLeadID(leadId)} />
    </QELScreen>
  )
}
