import { QuotationService } from '../api/QuotationService'
import { QuotationStatus } from '../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { changeOnServer } from '../sync/changeOnServer'
import { getQuotationAnew } from './getQuotation'
import { offerOf } from './offerOf'
import type { QuotationBean } from './QuotationBean'

/** The code of a decision that was not sent, since others have changed the quotation. */
export const CHANGED = 'CHANGED'

interface Decision {
  readonly send: (now: QuotationBean) => Promise<DataResult<unknown>>
  /** Whether it stands already, as after a try whose answer was lost. */
  readonly isTaken: (now: QuotationBean) => boolean
}

/** Approves a quotation as the user has seen it. */
export function approveQuotation(seen: QuotationBean, session?: AbortSignal): Promise<DataResult<unknown>> {
  return decide(seen, session, {
    send: ({ quotationType, quotationId, cars }) =>
      quotationType === 'FLEET'
        ? QuotationService.approveFleetQuotation({ quotationIds: idsOf(cars) })
        : QuotationService.approveQuotation({ quotationId }),
    isTaken: ({ status }) => status === QuotationStatus.APPROVED,
  })
}

export function rejectQuotation(
  seen: QuotationBean,
  rejectReason: string,
  session?: AbortSignal,
): Promise<DataResult<unknown>> {
  return decide(seen, session, {
    send: ({ quotationType, quotationId, cars }) =>
      quotationType === 'FLEET'
        ? QuotationService.rejectFleetQuotation({ quotationIds: idsOf(cars), rejectReason })
        : QuotationService.rejectQuotation({ quotationId, rejectReason }),
    isTaken: (now) => now.status === QuotationStatus.REJECTED && now.rejectReason === rejectReason,
  })
}

const idsOf = (cars: QuotationBean['cars']) => cars.map(({ quotationId }) => quotationId ?? '')

/** The screens follow whatever comes of it: a quotation that others have changed shows what holds. */
function decide(seen: QuotationBean, session: AbortSignal | undefined, { send, isTaken }: Decision) {
  const change = async (): Promise<DataResult<unknown>> => {
    const { data: now, message } = await getQuotationAnew(seen)
    if (!now || session?.aborted) return failed(message)
    const isSame = offerOf(now) === offerOf(seen)
    if (isSame && isTaken(now)) return succeeded()
    if (isSame && now.status === seen.status) return send(now)
    return failed('This quotation was changed meanwhile. Please look at it again.', CHANGED)
  }
  return changeOnServer(
    'QUOTATIONS',
    change().catch((error) => failed(errorText(error))),
  )
}
