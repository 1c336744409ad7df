import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { database } from '../../db/AppDatabase'
import { LeadInterestDBEnt } from '../../db/contacts'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import { QELScreen } from '../../qel/ui/QELScreen'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { FleetVehicles } from '../../vehicles/fleet/FleetVehicles'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { ContactInterestBean } from './ContactInterestBean'
import styles from './ContactInterestScreen.module.css'
import { getLeadInterestFromDB } from './leadInterests'

/** The cars that a contact is interested in. Each change is saved at once. */
export const ContactInterestScreen = observer(function ContactInterestScreen({ leadId }: Screens['ContactInterest']) {
  const [interests] = useState(() => new ContactInterestBean(leadId))
  const stored = useSyncedRecord({
    tables: [LeadInterestDBEnt],
    read: () => getLeadInterestFromDB(leadId),
    synchronise: async () => {
      await SyncBloc.syncLeadInterests()
      interests.take(await getLeadInterestFromDB(leadId))
    },
  })
  useEffect(() => {
    // Until the server was asked for the first time, an empty table says nothing.
    if (stored && (stored.length || database().lastSync(LeadInterestDBEnt))) interests.take(stored)
  }, [interests, stored])
  useEffect(
    () =>
      reaction(
        () => interests.vehicles.slice(),
        () => interests.save(),
      ),
    [interests],
  )
  return (
    <QELScreen screenCode="ContactInterest" overlayStyle={overlay}>
      <BackToolbar light title="Contact's Interest" />
      <main className={layout.page}>
        <p>Tap Add Interest and select a model to add to this Contact's Interest listing.</p>
        {interests.isUnsaved && (
          <div role="status" className={`${layout.card} ${styles.unsaved}`}>
            Your latest changes are not saved yet.
            <AppTextButton onPress={() => interests.save()}>Try Again</AppTextButton>
          </div>
        )}
        {interests.isRead ? (
          <FleetVehicles vehicles={interests.vehicles} type="CONTACT_INTEREST" />
        ) : (
          <div className={styles.loading}>
            <QELProgressRing />
          </div>
        )}
      </main>
    </QELScreen>
  )
})
