import { QuotationService } from '../api/QuotationService'
import type { DataResult } from '../qel/core/DataResult'
import { changeOnServer } from '../sync/changeOnServer'
import { getQuickProfile, isCSM } from '../user/UserBloc'
import {
  convertFleetQuotationBeanToCsmRequest,
  convertFleetQuotationBeanToRequest,
  convertQuotationBeanToCsmRequest,
  convertQuotationBeanToRequest,
} from './convertQuotation'
import type { QuotationBean } from './QuotationBean'

/** Sends a new quotation, or one that the server has already: after an edit, or once more as it is. */
export function submitQuotation(quotation: QuotationBean, isStored: boolean): Promise<DataResult<unknown>> {
  return changeOnServer(
    'QUOTATIONS',
    quotation.quotationType === 'FLEET' ? submitFleet(quotation, isStored) : submitOne(quotation, isStored),
  )
}

/** Whether the server knows a quotation when it is sent again. Otherwise each try makes another one. */
export function isRecognised({ quotationType }: QuotationBean, isStored: boolean): boolean {
  return isCSM() ? isStored : quotationType === 'NORMAL'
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

export function approveQuotation(quotation: QuotationBean): Promise<DataResult<unknown>> {
  const { quotationType, quotationId } = quotation
  return changeOnServer(
    'QUOTATIONS',
    quotationType === 'FLEET'
      ? QuotationService.approveFleetQuotation({ quotationIds: idsOf(quotation) })
      : QuotationService.approveQuotation({ quotationId }),
  )
}

export function rejectQuotation(quotation: QuotationBean, rejectReason: string): Promise<DataResult<unknown>> {
  const { quotationType, quotationId } = quotation
  return changeOnServer(
    'QUOTATIONS',
    quotationType === 'FLEET'
      ? QuotationService.rejectFleetQuotation({ quotationIds: idsOf(quotation), rejectReason })
      : QuotationService.rejectQuotation({ quotationId, rejectReason }),
  )
}

const idsOf = ({ fleetVehicles }: QuotationBean) => fleetVehicles.map(({ quotationId }) => quotationId ?? '')
