import type { ContactDetailBean } from './ContactDetailBean'
import { InfoRows, yesOrNo } from './InfoRows'

export function IndividualContactInfoContent({ contact }: { contact: ContactDetailBean }) {
  return (
    <InfoRows
      rows={[
        { 'Mobile No.': contact.mobileDisplay },
        { 'Email Address': contact.email },
        { Location: contact.location },
        { 'Marital Status': contact.maritalStatus, 'Monthly Income': contact.monthlyIncome },
        { Gender: contact.gender, Race: contact.race },
        { 'Currently Driving a Vehicle': yesOrNo(contact.currentlyDriving) },
        { 'Current Ownership Status': contact.ownershipStatus },
        { 'Current Car Brand': contact.currentCarBrand, 'Current Car Model': contact.currentCarModel },
        { 'Current Car Usage Period': contact.currentCarUsagePeriod },
        { 'Interested Kavro Model': contact.interestedModel, 'Next Type Of Purchase': contact.typeOfPurchase },
        { 'Knowing Kavro Through': contact.knownThrough },
      ]}
    />
  )
}
