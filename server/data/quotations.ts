import { format } from 'date-fns'
import type { QuotationDetails } from '../../src/api/quotations'
import type { Wire } from '../Wire'
import { knownCompanies } from './companies'
import { type Contact, knownContacts } from './contacts'
import { daily } from './daily'
import { momentAgo, write } from './moments'
import { type Car, pickCar, quote } from './quote'
import { random } from './random'
import { GONE } from './range'
import { rareOffers } from './rareOffers'

export type Quotation = Wire<QuotationDetails>

/** A person or a company among the contacts. */
export interface Customer
  extends Pick<Contact, 'leadId' | 'leadStatus' | 'callingName' | 'salesPersonId' | 'createdBy' | 'evStatus'> {
  isCompany: boolean
}

export interface Offer {
  id: string
  customer: Customer
  status: string
  daysAgo: number
  /** How many cars. */
  size: number
  /** One car for all, in place of chance's choice. */
  car?: Car
  /** The customer has become another dealer's since, whose contacts the device does not get. */
  hasMoved: boolean
}

/** Offers to people, which need nobody's approval, and to companies, which do. */
export const sampleQuotations = daily<Quotation>(() => {
  const people = knownContacts()
    .filter(({ convertedDate }) => convertedDate)
    .map((contact) => ({ ...contact, isCompany: false }))
  const companies = knownCompanies().map((company) => ({
    ...company,
    callingName: company.companyName,
    isCompany: true,
  }))

  const customers = [...people, ...companies]
  return [...customers.flatMap(usualOffers), ...rareOffers(customers)]
    .flatMap((offer, index) => quoteCars(offer).map((row) => ({ quotationNo: `QT${200_001 + index}`, ...row })))
    .map((row, index) => ({ quotationId: String(3001 + index), ...row }))
})

const DECISIONS = ['PENDING APPROVAL', 'PENDING APPROVAL', 'APPROVED', 'APPROVED', 'REJECTED']

/** Every company that may buy gets one, and every second person. */
function usualOffers(customer: Customer): Offer[] {
  const { leadId, leadStatus, isCompany, evStatus } = customer
  const id = `offer-${leadId}`
  const chance = random(id)
  const mayBuy = isCompany ? leadStatus !== 'NOT INTERESTED' : leadStatus === 'HOT' || leadStatus === 'WARM'
  if (!mayBuy || (!isCompany && chance.chance(0.5))) return []
  return [
    {
      id,
      customer,
      status: isCompany ? chance.pick(DECISIONS) : 'APPROVED',
      daysAgo: chance.int(0, 25),
      size: chance.chance(isCompany ? 0.3 : 0.1) ? chance.int(2, 4) : 1,
      car: !evStatus && chance.chance(0.2) ? chance.pick(GONE) : undefined,
      hasMoved: chance.chance(0.15),
    },
  ]
}

/** One quotation for each car; those of a fleet share its id. */
function quoteCars({ id, customer, status, daysAgo, size, car, hasMoved }: Offer) {
  const { leadId, callingName, isCompany, evStatus } = customer
  const chance = random(`cars of ${id}`)
  const made = momentAgo(daysAgo, chance)
  return Array.from({ length: size }, () => {
    const { variant, colorCode, premium, price } = quote(car ?? pickCar(evStatus === true, chance), chance, {
      isCompany,
    })
    return {
      quotationType: size > 1 ? 'Fleet' : 'Normal',
      fleetId: size > 1 ? `fleet-${id}` : null,
      quotationStatus: status,
      salePersonId: customer.salesPersonId,
      callingName,
      leadId: hasMoved ? `moved-${leadId}` : leadId,
      modelTypeCode: variant.code,
      exteriorColor: colorCode,
      ...price,
      insurancePremium: premium,
      status: '1',
      expiry: format(made, 'yyyy-MM-dd'),
      rejectReason: status === 'REJECTED' ? 'The discount is too high' : null,
      remark: isCompany ? 'Delivery to the customer' : null,
      isCorporate: isCompany ? '1' : '0',
      createdDate: write(made),
      createdBy: customer.createdBy,
      modifiedDate: write(made),
      modifiedBy: null,
    }
  })
}
