import { format } from 'date-fns'
import type { QuotationDetails } from '../../src/api/quotations'
import type { Wire } from '../Wire'
import { knownCompanies } from './companies'
import { knownContacts } from './contacts'
import { daily } from './daily'
import { momentAgo, write } from './moments'
import { pickCar, quote } from './quote'
import { random } from './random'
import { isOffered, RANGE } from './range'

export type Quotation = Wire<QuotationDetails>

/** Cars that were offered to customers before they went. */
const GONE = RANGE.flatMap((model) =>
  model.variants.filter((variant) => !isOffered(variant)).map((variant) => ({ model, variant })),
)

const WITHDRAWN = GONE.find(({ variant }) => variant.isWithdrawn)

const DECISIONS = ['PENDING APPROVAL', 'APPROVED', 'REJECTED', 'PENDING APPROVAL']

/** Offers to people, which need nobody's approval, and to companies, which do. */
export const sampleQuotations = daily<Quotation>(() => {
  const chance = random('quotations')
  const people = knownContacts()
    .filter(({ leadStatus, convertedDate }) => convertedDate && ['HOT', 'WARM'].includes(leadStatus ?? ''))
    .filter(() => chance.chance(0.5))
    .map((contact) => ({ ...contact, isCorporate: '0' }))
  const companies = knownCompanies()
    .filter(({ leadStatus }) => leadStatus !== 'NOT INTERESTED')
    .map((company) => ({ ...company, callingName: company.companyName, isCorporate: '1' }))

  const rows = [...people, ...companies].flatMap((customer, index) => {
    const { callingName, isCorporate, evStatus } = customer
    // Some have become another dealer's since, whose contacts the device does not get.
    const leadId = index % 7 === 5 ? `moved-${customer.leadId}` : customer.leadId
    const isCompany = isCorporate === '1'
    const quotationStatus = (isCompany && DECISIONS[index % DECISIONS.length]) || 'APPROVED'
    const size = index % (isCompany ? 3 : 9) === 1 ? chance.int(2, 4) : 1
    const made = momentAgo(chance.int(0, 25), chance)
    const gone = !evStatus && index % 5 === 4 ? GONE[index % GONE.length] : undefined
    const withdrawn = quotationStatus === 'REJECTED' && index % 3 === 2 ? WITHDRAWN : undefined
    return Array.from({ length: size }, () => {
      const car = withdrawn ?? gone ?? pickCar(evStatus === true, chance)
      const { variant, colorCode, premium, price } = quote(car, chance, { isCompany })
      return {
        quotationNo: `QT${200_001 + index}`,
        quotationType: size > 1 ? 'Fleet' : 'Normal',
        fleetId: size > 1 ? `quoted-fleet-${index + 1}` : null,
        quotationStatus,
        salePersonId: customer.salesPersonId,
        callingName,
        leadId,
        modelTypeCode: variant.code,
        exteriorColor: colorCode,
        ...price,
        insurancePremium: premium,
        status: '1',
        expiry: format(made, 'yyyy-MM-dd'),
        rejectReason: quotationStatus === 'REJECTED' ? 'The discount is too high' : null,
        remark: isCompany ? 'Delivery to the customer' : null,
        isCorporate,
        createdDate: write(made),
        createdBy: customer.createdBy,
        modifiedDate: write(made),
        modifiedBy: null,
      }
    })
  })
  return rows.map((row, index) => ({ quotationId: String(3001 + index), ...row }))
})
