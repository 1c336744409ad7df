import { dateToString } from '../../qel/core/QELDTUtil'
import { formatNumber, splitByComma } from '../../qel/core/QELStringUtil'
import type { ContactDetailBean } from './ContactDetailBean'
import { InfoRows, yesOrNo } from './InfoRows'

export function CorporateContactInfoContent({ contact }: { contact: ContactDetailBean }) {
  const { lastKavroPurchase, corpVehicles, otherBrandModel } = contact
  const cars = corpVehicles.map(({ brand, model }) => ({ Brand: brand, Model: model }))
  const noCars = otherBrandModel ? [] : [{ Brand: null, Model: null }]
  return (
    <>
      <InfoRows
        rows={[
          { 'Office Mobile': phoneNumber(contact.officeCountryCode, contact.officeNo) },
          { 'Office Email': contact.officeEmail },
          { 'Personal Mobile': phoneNumber(contact.mobileCountryCode, contact.mobileNo) },
          { 'Personal Email': contact.personalEmail },
        ]}
      />
      <InfoRows
        title="COMPANY INFO"
        rows={[
          { 'Company Name': contact.companyName },
          { 'Company Subsidiaries': splitByComma(contact.companySubsidiaries, '\n') },
          { 'Company Reg No.': contact.companyRegNo },
          { Manpower: formatNumber(contact.manpower, { decimals: 0 }), 'Fiscal Year': contact.fiscalYear },
          { Industry: contact.otherSpecialIndustry },
        ]}
      />
      <InfoRows title="COMPANY ADDRESS" rows={[{ 'Address Line': contact.fullAddress }, { Region: contact.region }]} />
      <InfoRows
        title="VEHICLE USAGE"
        rows={[{ 'Vehicle Usage': contact.vehicleUsage }, ifAny('Other Vehicle Usage', contact.otherVehicleUsage)]}
      />
      <InfoRows
        title="PURCHASE TREND"
        rows={[
          { 'Last Purchase': contact.lastPurchase, 'Next Purchase': contact.nextPurchase },
          { 'Purchase Decision': contact.purchaseDecision },
          ifAny('Other Purchase Decision', contact.otherPurchaseDecision),
        ]}
      />
      <InfoRows
        title="STAFF BENEFITS"
        rows={[
          { 'Travel Claims': yesOrNo(contact.travelClaims), 'Company Car Allowance': contact.companyCarAllowance },
          { Eligibility: contact.eligibility },
          { 'Staff Purchase': yesOrNo(contact.staffPurchase) },
        ]}
      />
      <InfoRows
        title="LEASING"
        rows={[
          { 'Currently Leasing': yesOrNo(contact.currentlyLeasing) },
          contact.currentlyLeasing ? { 'Leasing Company': contact.leasingCompany } : null,
          ifAny('Other Leasing Company', contact.otherLeasingCompany),
          { 'Prefer Leasing': yesOrNo(contact.preferLeasing) },
        ]}
      />
      <InfoRows
        title="CUSTOMER STATUS"
        rows={[
          { 'Customer Status': contact.customerStatus },
          ifAny('Last KAVRO Purchase (Year)', lastKavroPurchase && dateToString(lastKavroPurchase, 'yyyy')),
          { 'Est. Next KAVRO': contact.estNextKavro },
        ]}
      />
      <InfoRows
        title="VEHICLE DETAILS"
        rows={[...(cars.length ? cars : noCars), ifAny('Other brand models', otherBrandModel)]}
      />
      <InfoRows
        title="OTHERS"
        rows={[
          { 'Kavro Corporate Brand Awareness': yesOrNo(contact.brandAwareness) },
          { 'Other Remarks': contact.otherRemarks },
          { 'Moving Forward Actions': contact.movingForwardAction },
        ]}
      />
    </>
  )
}

/** A free text, where one was written. */
const ifAny = (label: string, text: string | null) => (text ? { [label]: text } : null)

/** As people read it; a country code alone is no number. */
const phoneNumber = (countryCode: string | null, number: string | null) =>
  number ? splitByComma([countryCode, number], ' ') : null
