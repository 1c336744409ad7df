import { type BookingDraftDB, BookingDraftDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { pick } from '../../qel/core/pick'
import type { BookingBean } from '../BookingBean'
import { changeDraft, removeDraft, storeDraft, writeDraft } from './drafts'

/** Keeps what is entered in the form of a booking as its draft, without a word, whenever it may get lost. */
export class DraftKeeper {
  private readonly booking: BookingBean
  /** The draft that was there before the form. */
  readonly former: BookingDraftDB | null
  /** What the booking said when the form opened, or when it was last kept. */
  private known: Entered
  private hasKept = false
  private isOver = false
  /** Settled when the last writing has ended: none overtakes another. */
  private last: Promise<unknown> = Promise.resolve()

  private constructor(booking: BookingBean, former: BookingDraftDB | null, known: Entered) {
    this.booking = booking
    this.former = former
    this.known = known
  }

  /** To be called before the user can enter anything. */
  static async open(booking: BookingBean): Promise<DraftKeeper> {
    const former = await SyncServiceDB.getDraftBookingById(booking.bookingId)
    return new DraftKeeper(booking, former, enteredIn(await writeDraft(booking, BookingFlowStep.BOOKING_DETAILS)))
  }

  /** Writes the booking once anything was entered. */
  keep(step: BookingFlowStep): Promise<void> {
    const writing = this.last.then(() => this.write(step))
    this.last = writing.catch(() => {})
    return writing
  }

  private async write(step: BookingFlowStep): Promise<void> {
    const draft = await writeDraft(this.booking, step)
    const entered = enteredIn(draft)
    const news = COLUMNS.filter((name) => entered[name] !== this.known[name])
    if (this.isOver || (news.length === 0 && !this.hasKept)) return
    // From then on without the photos, which are large. And a draft that is gone, since it was sent, does not come back.
    const isStored = await (this.hasKept
      ? changeDraft(this.booking, pick(draft, [...news, ...FILLED_IN]))
      : storeDraft(draft))
    if (!isStored) return
    this.hasKept = true
    this.known = entered
  }

  /** Leaves what was there before the form was opened. The server may have got a try from the form all the same. */
  async discard(): Promise<void> {
    await this.end()
    if (!this.hasKept) return
    if (this.former) await storeDraft({ ...this.former, knownStates: this.booking.knownStates })
    else await removeDraft(this.booking)
  }

  /** Leaves no draft at all. */
  async remove(): Promise<void> {
    await this.end()
    await removeDraft(this.booking)
  }

  private async end(): Promise<void> {
    this.isOver = true
    await this.last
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
] as const satisfies readonly (keyof BookingDraftDB)[]

const isFilledIn = (name: string) => FILLED_IN.some((each) => each === name)
const COLUMNS = (Object.keys(BookingDraftDBEnt.fields) as (keyof BookingDraftDB)[]).filter((name) => !isFilledIn(name))
const PICTURES: readonly string[] = ['nricFront', 'nricBack', 'signature']

type Entered = Partial<Record<keyof BookingDraftDB, unknown>>

/** What each column says. A picture, which is large, stands for itself: another one is another object. */
function enteredIn(draft: BookingDraftDB): Entered {
  const textOf = (value: unknown) => JSON.stringify(value, (name, part) => (isFilledIn(name) ? undefined : part))
  return Object.fromEntries(COLUMNS.map((name) => [name, PICTURES.includes(name) ? draft[name] : textOf(draft[name])]))
}
