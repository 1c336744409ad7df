import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useEffectEvent, useState } from 'react'
import { LeadInterestDBEnt } from '../../db/contacts'
import { wait } from '../../qel/core/QELCodeUtil'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { QELProgressRing } from '../../qel/ui/QELProgressRing'
import { ScreenContext, useGoingBack } from '../../qel/ui/useGoingBack'
import type { Screens } from '../../screens'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { whileOpening } from '../../sync/synchronise'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { wasFilled } from '../../sync/wasFilled'
import { FleetVehicles } from '../../vehicles/fleet/FleetVehicles'
import { CAR_TABLES } from '../../vehicles/models/carTables'
import type { VehicleBean } from '../../vehicles/price/VehicleBean'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { askToLeave } from '../../widgets/dialogs/askToLeave'
import { whileLoading } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import { AppNotice } from '../../widgets/notices/AppNotice'
import { ContactInterestBean } from './ContactInterestBean'
import styles from './ContactInterestScreen.module.css'
import { getLeadInterestFromDB } from './leadInterests'

const TABLES = [LeadInterestDBEnt, ...CAR_TABLES]
/** So long who leaves waits for what is not saved yet. */
const PATIENCE = 10_000

/** Until the server has filled the tables, no cars say nothing. */
const isKnown = (stored: readonly VehicleBean[]) => stored.length > 0 || wasFilled(...TABLES)

/** The cars that a contact is interested in. Each change is saved at once. */
export const ContactInterestScreen = observer(function ContactInterestScreen({ leadId }: Screens['ContactInterest']) {
  const [interests] = useState(() => new ContactInterestBean(leadId))
  const [failure, setFailure] = useState<string | null>(null)
  const read = () => getLeadInterestFromDB(leadId)
  const synchronise = async () => {
    setFailure(null)
    // An interest in a car that is new since the start would be left out.
    const cars = whileOpening(SyncBloc.syncAllMasterData)
    const { success, message } = await inStep(SyncBloc.syncLeadInterests(), cars)
    const stored = await read()
    if (success || isKnown(stored)) interests.take(stored)
    else setFailure(message || 'Please try again')
  }
  const stored = useSyncedRecord({ read, synchronise })
  useEffect(() => {
    if (stored && isKnown(stored)) interests.take(stored)
  }, [interests, stored])
  const screen = useContext(ScreenContext)
  const save = async () => {
    // Until the server has it, also when the session ends first.
    if (screen) screen.hasUnsaved = true
    await interests.save()
    if (screen) screen.hasUnsaved = !interests.isSaved()
  }
  const saveChanges = useEffectEvent(save)
  useEffect(
    () =>
      reaction(
        () => interests.vehicles.slice(),
        () => saveChanges(),
      ),
    [interests],
  )
  useGoingBack(async () => {
    const close = () => QELNavigator.close(screen)
    if (!interests.isSaved()) await whileLoading(() => Promise.race([interests.save(), wait(PATIENCE)]))
    if (interests.isSaved()) close()
    else askToLeave(close)
  })
  return (
    <AppScreen screenCode="ContactInterest" light title="Contact's Interest">
      <main className={layout.page}>
        {(interests.isRead || !failure) && (
          <p>Tap Add Vehicle and select a model to add to this Contact's Interest listing.</p>
        )}
        {interests.isUnsaved && (
          <div role="status" className={`${layout.card} ${styles.unsaved}`}>
            Your latest changes are not saved yet.
            <AppTextButton onPress={save}>Try Again</AppTextButton>
          </div>
        )}
        {interests.isRead ? (
          <FleetVehicles vehicles={interests.vehicles} type="CONTACT_INTEREST" />
        ) : failure ? (
          <AppNotice text={failure}>
            <AppRedButton onPress={synchronise}>Try Again</AppRedButton>
          </AppNotice>
        ) : (
          <div className={styles.loading}>
            <QELProgressRing />
          </div>
        )}
      </main>
    </AppScreen>
  )
})
