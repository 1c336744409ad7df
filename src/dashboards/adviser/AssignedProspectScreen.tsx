import type { ContactDetailBean } from '../../contacts/detail/ContactDetailBean'
import { ContactOverview } from '../../contacts/detail/ContactOverview'
import { InfoRows, yesOrNo } from '../../contacts/detail/InfoRows'
import { useContactDetail } from '../../contacts/detail/useContactDetail'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { SyncBloc } from '../../sync/SyncBloc'
import { AppScreen } from '../../widgets/bars/AppScreen'
import layout from '../../widgets/layout.module.css'
import { ProspectActions } from './ProspectActions'

/** An adviser's prospect, as managers see one. */
export function AssignedProspectScreen({ leadId }: Screens['AssignedProspect']) {
  // The contacts are those of the list that led here, which are not always the user's own.
  const contact = useContactDetail(leadId, SyncBloc.syncLeadActivities)
  return (
    <AppScreen screenCode="Lead Contact Detail" light title="Contact Detail">
      <main className={layout.page}>
        {contact && (
          <>
            <ContactOverview contact={contact}>
              <ProspectActions contact={contact} onAddAppointment={() => QELNavigator.push('AddActivity', {})} />
            </ContactOverview>
            <Facts contact={contact} />
          </>
        )}
      </main>
    </AppScreen>
  )
}

function Facts({ contact }: { contact: ContactDetailBean }) {
  const { currentlyDriving } = contact
  return (
    <InfoRows
      rows={[
        { 'Mobile No.': contact.fullMobileNo },
        { 'Email Address': contact.email },
        { Location: contact.location, Age: contact.ageGroup },
        { 'Marital Status': contact.maritalStatus, 'Monthly Income': contact.monthlyIncome },
        { Gender: contact.gender, Race: contact.race },
        { 'Currently Driving a Vehicle': currentlyDriving === null ? null : yesOrNo(currentlyDriving) },
        { 'Current Ownership Status': contact.ownershipStatus },
        { 'Current Car Brand': contact.currentCarBrand, 'Current Car Model': contact.currentCarModel },
        { 'Current Car Usage Period': contact.currentCarUsagePeriod },
        { 'Interested Kavro Models': contact.interestedModel, 'Next Type of Purchase': contact.typeOfPurchase },
        // Nobody asks for it yet.
        { 'Total Car(s) at Home': null },
        { 'Knowing Kavro through': contact.knownThrough },
      ]}
    />
  )
}
