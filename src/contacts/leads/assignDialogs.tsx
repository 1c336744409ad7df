import type { ReactNode } from 'react'
import { LeadService } from '../../api/LeadService'
import { PrebookService } from '../../api/PrebookService'
import type { SABean } from '../../model/SABean'
import { type DataResult, failed } from '../../qel/core/DataResult'
import { wait } from '../../qel/core/QELCodeUtil'
import { match } from '../../qel/core/QELStringUtil'
import type { Screens } from '../../screens'
import { changeOnServer } from '../../sync/changeOnServer'
import { showAppConfirmCancelDialog } from '../../widgets/dialogs/AppConfirmCancelDialog'
import { showBlueAlertDialog } from '../../widgets/dialogs/BlueAlertDialog'
import { carryOut, showCustomError, showRefusal } from '../../widgets/dialogs/ViewBloc'

type Kind = Screens['ListingSAAssign']['kind']

/** Asks the server who has the leads or pre-bookings with these ids: the advisers' user ids, and null where nobody has it yet. */
export type AskAdvisers = (items: readonly string[]) => Promise<DataResult<ReadonlyMap<string | null, string | null>>>

/** Somebody else was faster. */
const TAKEN = 'TAKEN'

const KINDS = {
  lead: {
    title: 'Lead',
    titleOfAll: 'Leads',
    done: 'Leads Successfully \n Assigned to Selected \n Sales Advisor ',
    subject: 'LEADS',
    assign: (salesPersonId: string | null, leadId: string[]) => LeadService.leadAssign({ salesPersonId, leadId }),
    autoAssign: () => LeadService.leadAutoAssign(),
  },
  pre_booking: {
    title: 'Pre-Booking',
    titleOfAll: 'Pre-Bookings',
    done: 'PreBooks Successfully \n Assigned to Selected \n Sales Advisor ',
    subject: 'PRE_BOOKINGS',
    assign: (salesPersonId: string | null, bookingIdArr: string[]) =>
      PrebookService.prebookAssign({ salesPersonId, bookingIdArr }),
    autoAssign: async () => {
      const result = await PrebookService.prebookAutoAssign()
      // The lists ask again as soon as this is done: the server gets a moment to spread them.
      if (isAssigned(result)) await wait(1000)
      return result
    },
  },
} as const

export const titleOfAll = (kind: Kind) => KINDS[kind].titleOfAll

/**
 * Asks whether an adviser is to get the leads or pre-bookings with these ids. True once they have them, null when another one
 * has got some meanwhile: see `ListingSAAssign`.
 */
export function showConfirmAssign(
  kind: Kind,
  items: readonly string[],
  adviser: SABean,
  askAdvisers?: AskAdvisers,
): Promise<boolean | null> {
  const { title, done, assign } = KINDS[kind]
  const give = () => assign(adviser.userId, [...items])
  const giveNew = async (ask: AskAdvisers): Promise<DataResult<unknown>> => {
    const { data: advisers, message } = await ask(items)
    if (!advisers) return failed(message)
    // It may be this very adviser's already, when the answer to a try before got lost.
    const isFree = (id: string) => advisers.get(id) === null || advisers.get(id) === adviser.userId
    const text = `Somebody else has assigned one of these ${titleOfAll(kind).toLowerCase()} meanwhile.`
    return items.every(isFree) ? give() : failed(text, TAKEN)
  }
  return askAndAssign(kind, {
    title: `Confirm Assign ${title}`,
    message: (
      <>
        Please confirm that you are assigning the selected {titleOfAll(kind)} to
        <br />
        <strong>{adviser.saleAdvisorName}</strong>
        {adviser.mobileNumber && (
          <>
            <br />
            {adviser.mobileNumber}
          </>
        )}
      </>
    ),
    rightButton: 'Yes, Confirm',
    items,
    run: askAdvisers ? () => giveNew(askAdvisers) : give,
    tell: () => showBlueAlertDialog(done).closed,
  })
}

/**
 * Asks whether the server is to spread all that is new over the advisers, and names how many these are as far as the phone
 * knows: another page may show fewer. True once it has.
 */
export function showAutoAssign(kind: Kind, count: number): Promise<boolean | null> {
  const { titleOfAll: title, autoAssign } = KINDS[kind]
  return askAndAssign(kind, {
    title: `Auto Assign All ${title}`,
    message: `Press "YES" if you want to auto \nassign all ${count ? `${count} ` : ''}new ${title.toLowerCase()} randomly to all\n your Sales Advisors.`,
    rightButton: 'Yes, Auto Assign',
    items: 'ALL',
    run: autoAssign,
  })
}

interface Question {
  readonly title: string
  readonly message: ReactNode
  readonly rightButton: string
  readonly items: readonly string[] | 'ALL'
  readonly run: () => Promise<DataResult<unknown>>
  /** Tells the user that it is done. */
  readonly tell?: () => Promise<unknown>
}

/** After a failure the dialog stays, to try it again, unless that is of no use. */
async function askAndAssign(kind: Kind, { items, run, tell, ...question }: Question): Promise<boolean | null> {
  const refuse = (result: DataResult<unknown>) => {
    if (result.code !== TAKEN) return showRefusal(result)
    dialog.close(TAKEN)
    showCustomError('Not Assigned', result.message ?? '')
  }
  const dialog = showAppConfirmCancelDialog({
    ...question,
    leftButton: 'Cancel',
    hasCross: true,
    onRightTap: async () => {
      const assign = async () => {
        const answer = await run()
        return { ...answer, success: isAssigned(answer) }
      }
      const isDone = await carryOut(() => changeOnServer(KINDS[kind].subject, assign(), items), refuse)
      if (isDone) dialog.close(true)
      return isDone
    },
  })
  const outcome = await dialog.closed
  if (outcome !== true) return outcome === TAKEN ? null : false
  await tell?.()
  return true
}

/** Only these words say that it is done. */
function isAssigned({ message }: DataResult<unknown>): boolean {
  return match(message, 'Assigned successfully')
}
