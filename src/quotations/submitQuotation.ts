import { NO_ANSWER } from '../api/AppWebService'
import { QuotationService } from '../api/QuotationService'
import type { Quotation } from '../api/quotations'
import { QuotationStatus, quotationStatusFromString } from '../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../qel/core/DataResult'
import { errorText } from '../qel/core/logQEL'
import { appearsSoon } from '../sync/appearsSoon'
import { changeOnServer } from '../sync/changeOnServer'
import { NOT_KEPT } from '../sync/handOver'
import { SyncBloc } from '../sync/SyncBloc'
import { unlessSlow } from '../sync/unlessSlow'
import { getQuickProfile, isCSM } from '../user/UserBloc'
import { NEW_PRICE, takeTodaysPrices } from '../vehicles/price/takeTodaysPrices'
import { carryOutNew } from '../widgets/dialogs/carryOutNew'
import { carryOut, toastRefusal } from '../widgets/dialogs/ViewBloc'
import {
  convertFleetQuotationBeanToCsmRequest,
  convertFleetQuotationBeanToRequest,
  convertQuotationBeanToCsmRequest,
  convertQuotationBeanToRequest,
} from './convertQuotation'
import { linesOf } from './linesOf'
import { offerOf } from './offerOf'
import type { QuotationBean } from './QuotationBean'

/**
 * Sends a new quotation, or once more one that the server has already. It costs what its cars cost today: when that is not
 * what the user has seen, it is told, and nothing is sent. True once the server has the quotation. An open form may be the
 * first to have the new price, and says what it has `told`.
 */
export function sendQuotation(
  quotation: QuotationBean,
  isStored: boolean,
  told: () => string | null = () => null,
): Promise<boolean> {
  const seen = offerOf(quotation)
  const send = async (session: AbortSignal) => {
    await unlessSlow(SyncBloc.syncAllMasterData())
    const news = await takeTodaysPrices(quotation.cars, null)
    if (news || offerOf(quotation) !== seen) return failed(news ?? told() ?? NEW_PRICE)
    // The price list may come while this is under way.
    return submitQuotation(quotation.copy(), isStored, session)
  }
  const trySending = (session: AbortSignal) => send(session).catch((error) => failed(errorText(error)))
  return isRecognised(quotation, isStored)
    ? carryOut(trySending, toastRefusal)
    : carryOutNew('quotation', trySending, toastRefusal)
}

export function submitQuotation(
  quotation: QuotationBean,
  isStored: boolean,
  session?: AbortSignal,
): Promise<DataResult<unknown>> {
  return changeOnServer('QUOTATIONS', submitAndLook(quotation, isStored, session))
}

/** Whether the server knows a quotation when it is sent again. Otherwise each try makes another one. */
function isRecognised({ quotationType }: QuotationBean, isStored: boolean): boolean {
  return isStored && (isCSM() || quotationType === 'NORMAL')
}

/**
 * Some servers confirm what they have not kept, and some answers get lost: it is done once the list has it, under its id or as
 * one more. Where no list comes, the answer counts.
 */
async function submitAndLook(
  quotation: QuotationBean,
  isStored: boolean,
  session?: AbortSignal,
): Promise<DataResult<unknown>> {
  const isKnown = isRecognised(quotation, isStored)
  const before = isKnown ? [] : await getLines()
  if (session?.aborted) return failed(null)
  const answer = await (quotation.quotationType === 'FLEET' ? submitFleet : submitOne)(quotation, isStored)
  if (!before || (!answer.success && answer.code !== NO_ANSWER)) return answer

  const isSent = isKnown ? isLineOf(quotation) : isNewLineOf(quotation, before)
  const isListed = await appearsSoon(async () => {
    const lines = await getLines()
    return lines ? lines.filter(isSent).length >= quotation.cars.length : answer.success
  })
  if (isListed) return succeeded()
  return answer.success ? failed(NOT_KEPT, NO_ANSWER) : answer
}

/** The list in which the user finds their own quotations; null when it does not come in time. */
async function getLines(): Promise<Quotation[] | null> {
  const list = await unlessSlow(isCSM() ? QuotationService.getCSMQuotation() : QuotationService.getQuotation())
  return list && linesOf(list).data
}

/** What was rejected is no longer so once it was sent again. */
function isLineOf({ quotationId, fleetId }: QuotationBean) {
  return (line: Quotation) =>
    (fleetId ? line.fleetId === fleetId : line.quotationId === quotationId) &&
    quotationStatusFromString(line.quotationStatus) !== QuotationStatus.REJECTED
}

/** Some servers give it an id of their own. */
function isNewLineOf({ quotationId, contact }: QuotationBean, before: readonly Quotation[]) {
  const known = new Set(before.map((line) => line.quotationId))
  return (line: Quotation) =>
    line.quotationId === quotationId ||
    ((line.leadId || null) === (contact?.id ?? null) && !known.has(line.quotationId))
}

function submitOne(quotation: QuotationBean, isStored: boolean): Promise<DataResult<unknown>> {
  if (!isCSM()) return QuotationService.submitQuotation(convertQuotationBeanToRequest(quotation))
  const request = convertQuotationBeanToCsmRequest(quotation, getQuickProfile())
  return QuotationService.submitCsmQuotation(request, isStored ? quotation.quotationId : null)
}

function submitFleet(quotation: QuotationBean, isStored: boolean): Promise<DataResult<unknown>> {
  if (!isCSM()) return QuotationService.submitFleetQuotation(convertFleetQuotationBeanToRequest(quotation))
  const request = convertFleetQuotationBeanToCsmRequest(quotation, getQuickProfile())
  return QuotationService.submitCsmFleetQuotation(request, isStored)
}
