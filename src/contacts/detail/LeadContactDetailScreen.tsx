import { useContext } from 'react'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { ScreenContext } from '../../qel/ui/useGoingBack'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppContactActionBar } from '../../widgets/cards/AppContactActionBar'
import layout from '../../widgets/layout.module.css'
import { contactActions, showStatusMenu } from '../contactActions'
import { ContactInfoContent } from './ContactInfoContent'
import { ContactOverview } from './ContactOverview'
import { useContactDetail } from './useContactDetail'

/** All that is known of a contact, and what can be done with it. */
export function LeadContactDetailScreen({ leadId }: Screens['ContactDetail']) {
  const contact = useContactDetail(leadId)
  const page = useContext(ScreenContext)
  const leave = () => QELNavigator.close(page)
  return (
    <AppScreen
      screenCode="Lead Contact Detail"
      light
      title="Contact Detail"
      onMore={contact ? () => showStatusMenu(contact, leave) : undefined}
      moreLabel="Change Contact"
    >
      <main className={layout.page}>
        {contact && (
          <>
            <ContactOverview contact={contact}>
              <AppContactActionBar {...contactActions(contact, leave)} />
            </ContactOverview>
            <ContactInfoContent contact={contact} />
          </>
        )}
      </main>
    </AppScreen>
  )
}
