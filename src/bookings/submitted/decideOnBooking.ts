import { BookingService } from '../../api/BookingService'
import { BookingStatus } from '../../model/BookingStatus'
import type { DataResult } from '../../qel/core/DataResult'
import { appearsSoon } from '../../sync/appearsSoon'
import { changeOnServer } from '../../sync/changeOnServer'
import { SyncBloc } from '../../sync/SyncBloc'
import { askAnew } from '../../user/askAnew'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { toastRefusal, whileLoading } from '../../widgets/dialogs/ViewBloc'
import type { BookingBean } from '../BookingBean'
import { findChange } from '../submission/findChange'
import { tellChange } from '../submission/tellChange'

const { NEW, TULM_SM_APPROVED, TULM_SM_REJECTED } = BookingStatus

interface Decision {
  readonly send: () => Promise<DataResult<unknown>>
  /** Whether the server has it already, as after a try whose answer was lost. */
  readonly isTaken: (booking: BookingBean) => boolean
  readonly done: string
}

type Outcome = 'DONE' | 'CHANGED' | 'FAILED'

export const approveBooking = (booking: BookingBean) =>
  decide(booking, {
    send: () => approve(booking),
    isTaken: (now) => hasStatus(now, TULM_SM_APPROVED, NEW),
    done: '1 Booking approved!',
  })

export const rejectBooking = (booking: BookingBean, reason: string) =>
  decide(booking, {
    send: () => reject(booking, reason),
    isTaken: (now) => hasStatus(now, TULM_SM_REJECTED) && now.reason === reason,
    done: '1 Booking rejected!',
  })

const hasStatus = ({ vehicles }: BookingBean, ...wanted: readonly BookingStatus[]) =>
  vehicles.every(({ bookingStatus }) => bookingStatus && wanted.includes(bookingStatus))

/** The page closes once it is done. False when it failed and can be tried again. */
async function decide(booking: BookingBean, decision: Decision): Promise<boolean> {
  let outcome: Outcome = 'FAILED'
  await finishScreen(async () => {
    outcome = await sendDecision(booking, decision)
    return outcome === 'DONE'
  }, decision.done)
  return outcome !== 'FAILED'
}

/** Nobody decides on what they have not seen. */
async function sendDecision(booking: BookingBean, { send, isTaken }: Decision): Promise<Outcome> {
  const seen = await whileLoading(() => findChange(booking))
  const isDone = seen.data?.now && isTaken(seen.data.now)
  if (seen.data && !isDone) {
    await tellChange(seen.data)
    return 'CHANGED'
  }
  const result = seen.success && !isDone ? await whileLoading(() => changeOnServer('BOOKINGS', send())) : seen
  if (result.success) {
    if (!isDone) bringDecision(booking)
    return 'DONE'
  }
  askAnew(SyncBloc.syncNormalBooking)
  toastRefusal(result)
  return 'FAILED'
}

/** It comes to all lists while the success is told: once the page has closed, no row moves under the manager's finger. */
const bringDecision = (booking: BookingBean) => appearsSoon(async () => (await findChange(booking)).data !== null)

function approve({ isFleet, bookingId, fleetId }: BookingBean) {
  return isFleet ? BookingService.SMApproveFleetBooking({ fleetId }) : BookingService.SMApproveBooking({ bookingId })
}

function reject({ isFleet, bookingId, fleetId }: BookingBean, reason: string) {
  return isFleet
    ? BookingService.SMRejectFleetBooking({ fleetId, reason })
    : BookingService.SMRejectBooking({ bookingId, reason })
}
