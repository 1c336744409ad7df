import { dateToString } from '../../qel/core/QELDTUtil'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { AppContactActionBar } from '../../widgets/cards/AppContactActionBar'
import { AppContactActionPane } from '../../widgets/cards/AppContactActionPane'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { contactActions, showStatusMenu } from '../contactActions'
import { ContactHeader } from './ContactHeader'
import { ContactInfoContent } from './ContactInfoContent'
import styles from './LeadContactDetailScreen.module.css'
import { useContactDetail } from './useContactDetail'

/** All that is known of a contact, and what can be done with it. */
export function LeadContactDetailScreen({ leadId }: Screens['ContactDetail']) {
  const contact = useContactDetail(leadId)
  const leave = () => QELNavigator.pop()
  return (
    <QELScreen screenCode="Lead Contact Detail" overlayStyle={overlay}>
      <BackToolbar light title="Contact Detail" onMore={contact ? () => showStatusMenu(contact, leave) : undefined} />
      <main className={layout.page}>
        {contact && (
          <>
            <ContactHeader contact={contact}>
              <AppContactActionBar {...contactActions(contact, leave)} />
            </ContactHeader>
            {contact.createdOn && (
              <p className={`${layout.card} ${styles.created}`}>
                Created on {dateToString(contact.createdOn, 'dd MMM yyyy')}
              </p>
            )}
            <AppContactActionPane
              lastContacted={contact.lastContacted}
              added={contact.createdOn}
              onViewActivityHistory={() => QELNavigator.push('ActivityHistory', { contact: contact.toContactBean() })}
              onViewBookings={() => QELNavigator.push('BookingHistory', { leadId })}
              onViewQuotations={() => QELNavigator.push('QuotationHistory', { leadId })}
              onViewInterest={() => QELNavigator.push('ContactInterest', { leadId })}
            />
            <ContactInfoContent contact={contact} />
          </>
        )}
      </main>
    </QELScreen>
  )
}
