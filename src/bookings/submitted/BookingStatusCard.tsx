import { BookingService } from '../../api/BookingService'
import { BookingStatus } from '../../model/BookingStatus'
import { dateToString } from '../../qel/core/QELDTUtil'
import { isSM } from '../../user/UserBloc'
import { AppTextButton } from '../../widgets/buttons/AppTextButton'
import { toast } from '../../widgets/dialogs/toast'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import layout from '../../widgets/layout.module.css'
import type { BookingBean } from '../BookingBean'
import styles from './BookingStatusCard.module.css'
import { showEditBookingStatus } from './showEditBookingStatus'
import type { TypedReason } from './showRejectBookingDialog'

const { NEW, TULM_PENDING_APPROVAL, TULM_SM_APPROVED, TULM_SM_REJECTED } = BookingStatus
const APPROVED: readonly (BookingStatus | null)[] = [TULM_SM_APPROVED, NEW]

/** Tells a manager whose booking it is and what was decided on it. Once it is approved, the customer can have its form again. */
export function BookingStatusCard({ booking, typed }: { booking: BookingBean; typed: TypedReason }) {
  const { bookingStatus: status, fleetVehicles } = booking
  const isApproved = APPROVED.includes(status)
  const canResend = isApproved && fleetVehicles.every((car) => APPROVED.includes(car.bookingStatus))
  const isTold = isSM() && (isApproved || status === TULM_PENDING_APPROVAL || status === TULM_SM_REJECTED)
  if (!isTold && !canResend) return null
  return (
    <section className={`${layout.card} ${styles.card}`} aria-label="Booking Status">
      {isTold && (
        <>
          {booking.saName && (
            <p>
              Submitted by: <strong>{booking.saName}</strong>
            </p>
          )}
          <p>
            Submitted on: <strong>{write(booking.createdDate)}</strong>
          </p>
          {status === TULM_PENDING_APPROVAL ? (
            <strong style={{ color: status.color }}>{status.display}</strong>
          ) : (
            <div className={styles.decision}>
              <p>
                <strong style={{ color: status.color }}>{status.display}</strong>{' '}
                <span className={styles.date}>on {write(isApproved ? booking.approveDate : booking.modifiedDate)}</span>
              </p>
              <AppTextButton className={styles.link} onPress={() => showEditBookingStatus(booking, typed)}>
                Edit &gt;
              </AppTextButton>
            </div>
          )}
        </>
      )}
      {canResend && (
        <AppTextButton className={styles.link} onPress={() => resend(booking)}>
          Resend Booking Form
        </AppTextButton>
      )}
    </section>
  )
}

const write = (date: Date | null) => dateToString(date, 'dd-MMM-yyyy , HH:mm') ?? '-'

async function resend({ isFleet, bookingId, fleetId }: BookingBean): Promise<void> {
  const result = await whileLoading(() =>
    isFleet
      ? BookingService.resendFleetBookingForm({ fleetId })
      : BookingService.resendNormalBookingForm({ bookingId }),
  )
  if (!result.success) toastRefusal(result)
  else if (result.message) toast(result.message)
}
