import { randomUUID } from 'node:crypto'
import { PRICE_IN_TEXTS } from '../../src/api/quotationRequests'
import type { Quotation as QuotationLine } from '../../src/api/quotations'
import { accepted, refused } from '../Answer'
import { readField, readTexts } from '../ApiRequest'
import { BadRequest } from '../BadRequest'
import type { Data } from '../Data'
import type { Quotation } from '../data/quotations'
import type { SampleUser } from '../data/users'
import { money } from '../money'
import { nextNumber } from '../numbers'
import type { Call, Operation } from '../Operation'
import { refuseUnlessOwn, rightsOf } from '../rights'
import { findMember, isManager } from '../staff'
import { now } from '../times'
import type { Wire } from '../Wire'

const unknown = refused('There is no such quotation')

/** Offers to customers. Those of corporate sales wait until a manager approves them. */
export const quotationOperations: Operation[] = [
  {
    address: 'php GET quotations',
    answer: ({ data }, user) => accepted({ quotations: quotationsSeenBy(user, data).map((row) => toLine(data, row)) }),
  },
  {
    address: 'php GET CSM/quotations',
    answer({ request, data }, user) {
      const quotations = quotationsSeenBy(user, data)
      const { quotationId } = request.query
      if (quotationId === undefined) return accepted({ quotations: quotations.map((row) => toLine(data, row)) })
      const found = quotations.find((row) => row.quotationId === quotationId)
      return found ? accepted(found) : unknown
    },
  },
  {
    address: 'php POST quotations',
    answer(call, user) {
      // The app gives a quotation its id, by which it is known when it is sent again.
      const { quotationId } = readTexts(call.request.body, ['quotationId'])
      const stored = quotationsSeenBy(user, call.data).filter((row) => row.quotationId === quotationId)
      if (stored.length === 0 && call.data.quotations.find(quotationId)) return unknown
      return enter(call, user, stored, quotationId)
    },
  },
  {
    address: 'php POST CSM/quotations',
    answer: (call, user) => enter(call, user),
  },
  {
    address: 'php POST updateQuotations',
    answer(call, user) {
      const { request, data } = call
      const id = request.query.quotationId
      const { fleetId } = readTexts(request.body, ['fleetId'])
      const stored = quotationsSeenBy(user, data).filter((row) =>
        id ? row.quotationId === id : fleetId && row.fleetId === fleetId,
      )
      if (stored.length === 0) return unknown
      return enter(call, user, stored)
    },
  },
  decide('CSM/approveQuotation', 'APPROVED'),
  decide('CSM/rejectQuotation', 'REJECTED'),
]

function decide(path: string, quotationStatus: string): Operation {
  return {
    address: `php POST ${path}`,
    answer({ request, data }, user) {
      if (!isManager(user)) return refused('Only a sales manager can decide on quotations')
      const ids = [readField(request.body, 'quotationIds') ?? readField(request.body, 'quotationId')].flat()
      const found = quotationsSeenBy(user, data).filter(({ quotationId }) => ids.includes(quotationId))
      if (found.length === 0 || found.length < ids.length) return unknown

      const { rejectReason } = readTexts(request.body, ['rejectReason'])
      for (const quotation of found) data.quotations.save({ ...quotation, quotationStatus, rejectReason })
      return accepted()
    },
  }
}

function quotationsSeenBy(user: SampleUser, data: Data): Quotation[] {
  return data.quotations.rows.filter(rightsOf(user, data).isSeen)
}

function toLine(data: Data, row: Quotation): Wire<QuotationLine> {
  const { quotationId, quotationType, quotationNo, quotationStatus, callingName, leadId, fleetId } = row
  const fleet = data.quotations.rows.filter((other) => fleetId && other.fleetId === fleetId)
  return {
    quotationId,
    quotationType,
    quotationNo,
    quotationStatus,
    callingName,
    leadId,
    fleetId,
    fleetCount: fleetId ? String(fleet.length) : null,
    createdDate: row.createdDate,
    modifiedDate: row.modifiedDate,
    modelTypeDesc: data.modelTypes.find(row.modelTypeCode)?.modelTypeDesc ?? null,
    saName: findMember(data, row.salePersonId)?.profile?.name ?? null,
    isCorporate: Number(row.isCorporate),
  }
}

const AMOUNTS = Object.keys(PRICE_IN_TEXTS) as (keyof typeof PRICE_IN_TEXTS)[]

/**
 * Stores a quotation, or one for each car of a fleet, in place of those that stood before. A car that a changed fleet
 * names no longer has left it.
 */
function enter({ request, data }: Call, user: SampleUser, stored: Quotation[] = [], id: string | null = null) {
  refuseUnlessOwn(stored, rightsOf(user, data))
  const cars = readField(request.body, 'quotes') ?? [request.body]
  if (!Array.isArray(cars) || cars.length === 0) throw new BadRequest('A quotation needs a car')

  const [first] = stored
  const whole = readTexts(request.body, ['quotationType', 'callingName', 'leadId', 'remark', 'rejectReason'])
  const isFleet = readField(request.body, 'quotes') !== undefined
  const shared = {
    ...whole,
    // Whichever call an adviser of corporate sales takes.
    quotationStatus: user.isCSM && !isManager(user) ? 'PENDING APPROVAL' : 'APPROVED',
    quotationNo: first?.quotationNo ?? nextNumber(data.quotations.rows, 'quotationNo', 'QT'),
    fleetId: isFleet ? (first?.fleetId ?? nextNumber(data.quotations.rows, 'fleetId', 'QF')) : null,
    salePersonId: first?.salePersonId ?? user.userId,
    status: '1',
    createdDate: first?.createdDate ?? now(),
    createdBy: first?.createdBy ?? user.icNumber,
    modifiedBy: user.icNumber,
    modifiedDate: now(),
  }

  const rows = cars.map((car): Quotation => {
    const texts = readTexts(car, ['modelTypeCode', 'exteriorColor', 'expiry', 'remark', 'quotationId'])
    const place = isFleet ? stored.find(({ quotationId }) => quotationId === texts.quotationId) : first
    return {
      ...shared,
      ...texts,
      quotationId: place?.quotationId ?? id ?? '',
      leadId: readTexts(car, ['leadId']).leadId ?? shared.leadId,
      isCorporate: Number(readField(car, 'isCorporate')) ? '1' : '0',
      ...readAmounts(car),
    }
  })
  const kept = new Set(rows.map(({ quotationId }) => quotationId))
  data.quotations.rows = data.quotations.rows.filter((row) => !stored.includes(row) || kept.has(row.quotationId))
  // Devices name ids as well, so a number of the server's own could be taken.
  for (const row of rows) data.quotations.save({ ...row, quotationId: row.quotationId || randomUUID() })
  return accepted()
}

/** Corporate sales send texts, which are kept as they are, all others numbers. */
function readAmounts(car: unknown) {
  const amounts = AMOUNTS.map((name) => {
    const amount = readField(car, name) ?? null
    if (typeof amount === 'object' && amount !== null) throw new BadRequest(`"${name}" is an amount`)
    return [name, typeof amount === 'number' ? money(amount) : amount]
  })
  return Object.fromEntries(amounts) as Record<(typeof AMOUNTS)[number], string | null>
}
