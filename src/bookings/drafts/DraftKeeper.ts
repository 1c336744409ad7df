import type { BookingDraftDB } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import type { BookingBean } from '../BookingBean'
import { removeDraft, storeDraft, writeDraft } from './drafts'

/** Keeps what is entered in the form of a booking as its draft, without a word, whenever it may get lost. */
export class DraftKeeper {
  private readonly booking: BookingBean
  /** The draft that was there before the form. */
  readonly former: BookingDraftDB | null
  /** What the booking said when the form opened, or when it was last kept. */
  private known: string
  private hasKept = false
  private isDiscarded = false

  private constructor(booking: BookingBean, former: BookingDraftDB | null, known: string) {
    this.booking = booking
    this.former = former
    this.known = known
  }

  /** To be called before the user can enter anything. */
  static async open(booking: BookingBean): Promise<DraftKeeper> {
    const former = await SyncServiceDB.getDraftBookingById(booking.bookingId)
    return new DraftKeeper(booking, former, enteredIn(await writeDraft(booking, BookingFlowStep.BOOKING_DETAILS)))
  }

  /** Writes the booking if anything was entered since. So one that has just been sent gets no draft any more. */
  async keep(step: BookingFlowStep): Promise<void> {
    const draft = await writeDraft(this.booking, step)
    const entered = enteredIn(draft)
    if (this.isDiscarded || entered === this.known) return
    this.hasKept = true
    if (await storeDraft(draft)) this.known = entered
  }

  /** Leaves what was there before the form was opened. The server may have got a try from the form all the same. */
  async discard(): Promise<void> {
    this.isDiscarded = true
    if (!this.hasKept) return
    if (this.former) await storeDraft({ ...this.former, knownStates: this.booking.knownStates })
    else await removeDraft(this.booking)
  }

  /** Leaves no draft at all. */
  async remove(): Promise<void> {
    this.isDiscarded = true
    await removeDraft(this.booking)
  }
}

/** What every writing fills in anew, whatever the user does. */
const FILLED_IN = [
  'previousBookingStep',
  'bookingDate',
  'createdDate',
  'modifiedDate',
  'salesPersonId',
  'salesManagerId',
  'knownStates',
]

function enteredIn(draft: BookingDraftDB): string {
  return JSON.stringify(draft, (name, value) => (FILLED_IN.includes(name) ? undefined : value))
}
