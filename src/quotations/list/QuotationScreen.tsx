import { useState } from 'react'
import { QuotationStatus } from '../../model/QuotationStatus'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { isCSM } from '../../user/UserBloc'
import { AppBottomNavigationBarSingleButton } from '../../widgets/bars/AppBottomNavigationBarSingleButton'
import { AppSwipePages } from '../../widgets/bars/AppSwipePages'
import { AppTabBar } from '../../widgets/bars/AppTabBar'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { getCSMQuotationListing, getQuotationListing } from '../quotationLists'
import { QuotationListing } from './QuotationListing'

/** What corporate sales have to decide and what was decided, or all that the user has offered. */
export function QuotationScreen({ status }: Screens['Quotation']) {
  return (
    <QELScreen screenCode="Quotations" overlayStyle={overlay}>
      <BackToolbar title="Quotations" />
      {isCSM() ? <ByStatus first={status} /> : <QuotationListing label="Quotations" load={getQuotationListing} />}
      <AppBottomNavigationBarSingleButton
        label="+ New Quotation"
        onPress={() => QELNavigator.push('NewQuotation', {})}
      />
    </QELScreen>
  )
}

const TABS = {
  Pending: QuotationStatus.PENDING,
  Approved: QuotationStatus.APPROVED,
  Rejected: QuotationStatus.REJECTED,
}
const TITLES = Object.keys(TABS)

function ByStatus({ first = QuotationStatus.PENDING }: { first?: QuotationStatus }) {
  const [tab, selectTab] = useState(Object.values(TABS).indexOf(first))
  return (
    <>
      <AppTabBar titles={TITLES} selected={tab} onSelect={selectTab} />
      <AppSwipePages titles={TITLES} selected={tab} onSelect={selectTab}>
        {Object.entries(TABS).map(([title, status]) => (
          <QuotationListing
            key={title}
            label={`${title} Quotations`}
            countLabel={`${title} count:`}
            load={() => getCSMQuotationListing(status)}
          />
        ))}
      </AppSwipePages>
    </>
  )
}
