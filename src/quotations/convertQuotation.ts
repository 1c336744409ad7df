import { decimalText } from '../api/decimalText'
import {
  type CreateCsmFleetQuotationRequest,
  CreateCsmFleetQuotationRequestEnt,
  type CreateCsmQuotationRequest,
  CreateCsmQuotationRequestEnt,
  type CreateFleetQuotationRequest,
  type CreateQuotationRequest,
  CsmFleetVehicleRequestEnt,
} from '../api/quotationRequests'
import type { User } from '../api/User'
import { dateToString } from '../qel/core/QELDTUtil'
import { moneyText } from '../qel/core/QELMoneyUtil'
import { isSM } from '../user/UserBloc'
import { getVehicleCodes } from '../vehicles/price/getVehicle'
import { type StoredPrice, writeStoredPrice } from '../vehicles/price/storedPrice'
import type { VehicleBean } from '../vehicles/price/VehicleBean'
import type { QuotationBean } from './QuotationBean'

// The server takes a quotation in four forms. They name the same things differently, and write amounts in three ways.

export function convertQuotationBeanToRequest(quotation: QuotationBean): CreateQuotationRequest {
  return {
    quotationId: quotation.quotationId,
    quotationType: 'Normal',
    ...buyerOf(quotation),
    ...carInNumbers(quotation.vehicle),
  }
}

export function convertFleetQuotationBeanToRequest(quotation: QuotationBean): CreateFleetQuotationRequest {
  return { quotationType: 'Fleet', ...buyerOf(quotation), quotes: quotation.fleetVehicles.map(carInNumbers) }
}

export function convertQuotationBeanToCsmRequest(
  quotation: QuotationBean,
  user: User | null,
): CreateCsmQuotationRequest {
  const { vehicle, rejectReason } = quotation
  const price = heldPrice(vehicle)
  return CreateCsmQuotationRequestEnt.newInstance({
    quotationType: 'Normal',
    salePersonId: user?.userId,
    ...buyerOf(quotation),
    ...getVehicleCodes(vehicle),
    ...inNumbers(price, decimalText),
    insurancePremium: price.insurancePremium,
    standardAccessories: price.standardAccessories,
    roundingAdjustment: price.roundingAdjustment,
    ...approvalOf(quotation),
    rejectReason,
    remark: vehicle.remarks,
  })
}

export function convertFleetQuotationBeanToCsmRequest(
  quotation: QuotationBean,
  user: User | null,
): CreateCsmFleetQuotationRequest {
  const { fleetId, fleetVehicles, rejectReason, remark } = quotation
  const { leadId, callingName } = buyerOf(quotation)
  const approval = approvalOf(quotation)
  return CreateCsmFleetQuotationRequestEnt.newInstance({
    quotationType: 'Fleet',
    salePersonId: user?.icNumber,
    fleetId,
    callingName,
    isCorporate: approval.isCorporate,
    rejectReason,
    remark,
    quotes: fleetVehicles.map((vehicle) =>
      CsmFleetVehicleRequestEnt.newInstance({
        quotationId: vehicle.quotationId ?? '',
        fleetId,
        leadId,
        ...getVehicleCodes(vehicle),
        ...heldPrice(vehicle),
        ...approval,
        rejectReason: '',
        remark: vehicle.remarks,
      }),
    ),
  })
}

function buyerOf({ contact, callingName }: QuotationBean) {
  return { leadId: contact?.id ?? null, callingName: contact?.name ?? callingName }
}

/** A manager's own quotations need nobody's approval. */
function approvalOf({ contact }: QuotationBean) {
  return {
    quotationStatus: isSM() ? 'APPROVED' : 'PENDING APPROVAL',
    status: '1',
    expiry: dateToString(new Date(), 'yyyy-MM-dd'),
    isCorporate: contact?.type === 'CORPORATE' ? 1 : 0,
  }
}

export const carInNumbers = (vehicle: VehicleBean) => ({
  ...getVehicleCodes(vehicle),
  ...inNumbers(heldPrice(vehicle), (amount) => amount),
})

/** The amounts as the form holds them. A quotation is not rounded. */
function heldPrice({ vehiclePricing }: VehicleBean): StoredPrice {
  return { ...writeStoredPrice(vehiclePricing), roundingAdjustment: '0.00' }
}

function inNumbers<Written>(price: StoredPrice, write: (amount: number) => Written) {
  const amounts = Object.entries(price).map(([part, amount]) => [part, write(Number(moneyText(amount)))])
  return Object.fromEntries(amounts) as Record<keyof StoredPrice, Written>
}
