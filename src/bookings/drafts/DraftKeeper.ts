import { type BookingDraftDB, BookingDraftDBEnt } from '../../db/bookings'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { BookingFlowStep } from '../../model/BookingFlowStep'
import { pick } from '../../qel/core/pick'
import type { BookingBean } from '../BookingBean'
import { changeDraft, endKeeping, isKeepingOver, removeDraft, storeDraft, writeDraft } from './drafts'

/** Keeps what is entered in the form of a booking as its draft, without a word, whenever it may get lost. */
export class DraftKeeper {
  private readonly booking: BookingBean
  /** The draft that was there before the form. */
  readonly former: BookingDraftDB | null
  /** What the booking said when the form opened, or when it was last kept. */
  private known: Entered
  private hasKept = false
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

  /** Writes the booking once anything was entered. False when that is nowhere but in the form. */
  keep(step: BookingFlowStep): Promise<boolean> {
    const writing = this.last.then(() => this.write(step))
    this.last = writing.catch(() => {})
    return writing
  }

  private async write(step: BookingFlowStep): Promise<boolean> {
    const { booking, known, hasKept } = this
    const draft = await writeDraft(booking, step)
    const entered = enteredIn(draft)
    const news = COLUMNS.filter((name) => entered[name] !== known[name])
    if (isKeepingOver(booking) || (news.length === 0 && !hasKept)) return true
    // Photos make a draft large: they are written once, unless it went with a damaged database.
    const isChanged = hasKept && (await changeDraft(booking, pick(draft, [...news, ...FILLED_IN])))
    if (isKeepingOver(booking)) return true
    if (!isChanged && !(await storeDraft(draft))) return false
    this.hasKept = true
    this.known = entered
    return true
  }

  /** Leaves what was there before the form was opened. The server may have got a try from the form all the same. */
  async discard(): Promise<void> {
    endKeeping(this.booking)
    await this.last
    if (!this.hasKept) return
    if (this.former) await storeDraft({ ...this.former, knownStates: this.booking.knownStates })
    else await removeDraft(this.booking)
  }

  /** Leaves no draft at all. */
  async remove(): Promise<void> {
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
