import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import layout from '../../widgets/layout.module.css'
import { useRenewed } from '../../widgets/lists/useRenewed'
import { ContactHeader } from '../detail/ContactHeader'
import { ContactInfoContent } from '../detail/ContactInfoContent'
import styles from './LeadDetailScreen.module.css'
import { askAdvisersOfLeads, getLead, isAssigned } from './leadLists'

/** All that is known of a lead. One that nobody has yet can be assigned from here. */
export function LeadDetailScreen({ lead: opened }: Screens['LeadDetail']) {
  const { lead, assignedTo } = useRenewed(opened, 'assign', async (news) =>
    // Once it is assigned from here, the page closes.
    news && isAssigned(opened, news) ? null : getLead(opened.lead.id),
  )
  const opening = { kind: 'lead', items: [lead.id], askAdvisers: askAdvisersOfLeads } as const
  const assign = () => finishScreen(() => QELNavigator.pushForResult('ListingSAAssign', opening))
  return (
    <AppScreen screenCode="Lead Contact Detail" light title="Lead Detail">
      <main className={layout.page}>
        <ContactHeader contact={lead}>
          {assignedTo === null && (
            <div className={styles.assign}>
              <span>NOT ASSIGNED YET</span>
              <AppRedButton onPress={assign}>ASSIGN LEAD</AppRedButton>
            </div>
          )}
        </ContactHeader>
        <ContactInfoContent contact={lead} />
      </main>
    </AppScreen>
  )
}
