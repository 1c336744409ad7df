import { EllipsisVertical } from 'lucide-react'
import { InfoRows } from '../../contacts/detail/InfoRows'
import { showMobileNoMoreActionDialog } from '../../contacts/detail/showMobileNoMoreActionDialog'
import type { AskAdvisers } from '../../contacts/leads/assignDialogs'
import { QELButton } from '../../qel/ui/QELButton'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { useSyncedRecord } from '../../sync/useSyncedRecord'
import { getAdviserNames } from '../../user/lookUps'
import { isSM, isTMScreen } from '../../user/UserBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppWhiteBackgroundRedTextButton } from '../../widgets/buttons/AppWhiteBackgroundRedTextButton'
import { AppTestDriveMark } from '../../widgets/cards/AppCustomerSummary'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toast } from '../../widgets/dialogs/toast'
import layout from '../../widgets/layout.module.css'
import { isPreBooking } from '../bookingRows'
import { getPreBooking } from './getPreBooking'
import { PreBookingBadge } from './PreBookingBadge'
import { type PreBookingBean, toPreBookingBean } from './PreBookingBean'
import styles from './PreBookingDetailScreen.module.css'
import { askAdvisersOfPreBookings, syncPreBookings } from './preBookingLists'

/** All that is known of a pre-booking. A manager gives it to an adviser; whoever has it makes a booking of it. */
export function PreBookingDetailScreen({ preBookingId }: Screens['PreBookingDetail']) {
  const preBooking = useSyncedRecord({
    read: () => readPreBooking(preBookingId),
    synchronise: syncPreBookings,
  })
  return (
    <AppScreen screenCode="PrebookingDetail" title="Pre-Booking Detail">
      <main className={layout.page}>{preBooking && <PreBookingDetail preBooking={preBooking} />}</main>
    </AppScreen>
  )
}

async function readPreBooking(preBookingId: string): Promise<PreBookingBean | null> {
  const [row, advisers] = await Promise.all([getPreBooking(preBookingId), getAdviserNames()])
  return row && toPreBookingBean(row, advisers)
}

function PreBookingDetail({ preBooking }: { preBooking: PreBookingBean }) {
  const { preBookingId, preBookingType, preBookingFee, paidOn, customerMobile, isBooked } = preBooking
  const isAssigned = preBookingType === 'ASSIGNED'
  // One red button leads: whoever can assign it does that first.
  const ConvertButton = isAssigned ? AppRedButton : AppWhiteBackgroundRedTextButton
  return (
    <>
      <header className={`${layout.card} ${layout.dividedColumn} ${styles.header}`}>
        <div className={styles.customer}>
          <PreBookingBadge isEv={preBooking.isEv} />
          <div className={styles.who}>
            <h2 className={styles.name}>{preBooking.customerName.toUpperCase()}</h2>
            {preBooking.isTestDrive && <AppTestDriveMark />}
          </div>
        </div>
        {isAssigned ? (
          <div className={styles.assigned}>
            <span>{paidOn ?? '-'}</span>
            <span>
              ASSIGNED TO: <strong>{preBooking.assignedTo ?? '-'}</strong>
            </span>
          </div>
        ) : (
          <div className={styles.unassigned}>
            <span>NOT ASSIGNED YET</span>
            <AppRedButton onPress={() => assign(preBookingId, askAdvisersOfPreBookings)}>ASSIGN</AppRedButton>
          </div>
        )}
      </header>
      <div className={styles.facts}>
        <InfoRows
          rows={[
            { 'Mobile No.': customerMobile },
            { 'Email Address': preBooking.customerEmail },
            { 'Interested Model': preBooking.modelName },
            { 'Tracking No.': preBooking.trackingNo },
            { 'Pre-Booking Fee': preBookingFee && `RM${preBookingFee}`, 'Paid on': paidOn },
          ]}
        />
        <QELButton
          className={styles.more}
          aria-label="Call or write"
          onPress={() => showMobileNoMoreActionDialog(customerMobile)}
        >
          <EllipsisVertical size={22} />
        </QELButton>
      </div>
      {!isBooked &&
        (isSM() && isAssigned ? (
          <AppRedButton className={styles.reassign} onPress={() => assign(preBookingId)}>
            Re-assign
          </AppRedButton>
        ) : (
          <ConvertButton className={styles.convert} onPress={() => convert(preBookingId)}>
            Convert to Booking
          </ConvertButton>
        ))}
    </>
  )
}

/** The page closes afterwards: it names who had it before. */
const assign = (preBookingId: string, askAdvisers?: AskAdvisers) =>
  finishScreen(() =>
    QELNavigator.pushForResult('ListingSAAssign', { kind: 'pre_booking', items: [preBookingId], askAdvisers }),
  )

/** Who only follows the adviser's figures hears now that the server would refuse it, not after the customer's details. */
const convert = (preBookingId: string) =>
  isTMScreen() ? toast('Only its adviser or their manager can make a booking of it.') : makeBooking(preBookingId)

/** Nobody makes a second booking, which would take the place of the first: the page closes once there is one. */
const makeBooking = (preBookingId: string) =>
  finishScreen(async () => {
    const row = await getPreBooking(preBookingId)
    if (row && isPreBooking(row)) return QELNavigator.pushForResult('NewNormalBooking', { preBookingId })
    toast('Pre-booking not found')
    return true
  })
