import { QuotationService } from '../api/QuotationService'
import type { DataResult } from '../qel/core/DataResult'
import { QELBusEvent } from '../qel/core/QELBusEvent'
import { getQuickProfile, isCSM } from '../user/UserBloc'
import {
  convertFleetQuotationBeanToCsmRequest,
  convertFleetQuotationBeanToRequest,
  convertQuotationBeanToCsmRequest,
  convertQuotationBeanToRequest,
} from './convertQuotation'
import type { QuotationBean } from './QuotationBean'

// Lists and counts hear of every change by themselves.

/** Sends a new quotation, or one that the server has already: after an edit, or once more as it is. */
export function submitQuotation(quotation: QuotationBean, isStored: boolean): Promise<DataResult<unknown>> {
  return announced(
    quotation.quotationType === 'FLEET' ? submitFleet(quotation, isStored) : submitOne(quotation, isStored),
  )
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
  return announced(
    quotationType === 'FLEET'
      ? QuotationService.approveFleetQuotation({ quotationIds: idsOf(quotation) })
      : QuotationService.approveQuotation({ quotationId }),
  )
}

export function rejectQuotation(quotation: QuotationBean, rejectReason: string): Promise<DataResult<unknown>> {
  const { quotationType, quotationId } = quotation
  return announced(
    quotationType === 'FLEET'
      ? QuotationService.rejectFleetQuotation({ quotationIds: idsOf(quotation), rejectReason })
      : QuotationService.rejectQuotation({ quotationId, rejectReason }),
  )
}

const idsOf = ({ fleetVehicles }: QuotationBean) => fleetVehicles.map(({ quotationId }) => quotationId ?? '')

async function announced(change: Promise<DataResult<unknown>>): Promise<DataResult<unknown>> {
  const result = await change
  if (result.success) {
    for (const code of ['REFERSH_QUOTATION', 'REFRESH_QUOTATION_COUNT'] as const) {
      QELBusEvent.get().send({ code, source: 'changeQuotation', data: null })
    }
  }
  return result
}
