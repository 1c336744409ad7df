import { makeAutoObservable } from 'mobx'
import type { LeadCustomer } from '../../api/LeadCustomer'
import { findNumber, newNumber } from '../../forms/numbers'
import type { AppDropdownSelectionBean, Choice } from '../../model/AppDropdownSelectionBean'
import type { ContactNumberBean } from '../../model/ContactNumberBean'
import { randomUUID } from '../../qel/core/QELStringUtil'

/** A person on the form of prospects. */
export class IndividualProspectBean {
  /** The contact's id. A new one has it from the start, so that saving again after a lost answer makes no second one. */
  uuid = randomUUID()
  /** Whether the contact is stored already, and is to be changed. */
  isEdit = false
  /** What the record's fields were when the form opened. */
  opened: Partial<LeadCustomer> = {}

  salutation: Choice = null
  /** The salutation in own words. */
  salutationOther: string | null = null
  firstName: string | null = null
  lastName: string | null = null
  tinNo: string | null = null
  mobileNo = newNumber('MOBILE')
  /** At most one each of home, office and fax. */
  otherContacts: ContactNumberBean[] = []
  email: string | null = null
  maritalStatus: Choice = null
  gender: Choice = null
  race: Choice = null

  postcode: string | null = null
  state: Choice = null
  city: Choice = null
  country: Choice = null
  monthlyIncome: Choice = null

  currentlyDriving: Choice = null
  currentVehicleOwnership: Choice = null
  currentVehicleBrand: Choice = null
  currentVehicleModel: Choice = null
  currentUsagePeriod: Choice = null
  hasPurchasedBefore: Choice = null
  previousBrand: Choice = null
  previousModel: Choice = null
  previousUsagePeriod: Choice = null

  replacePeriod: Choice = null
  typeOfPurchase: Choice = null
  interestedModels: AppDropdownSelectionBean[] = []
  purchaseIntentions: AppDropdownSelectionBean[] = []
  purchaseFactors: AppDropdownSelectionBean[] = []
  knowThrough: Choice = null
  testDrivePref: Choice = null
  testDrivePrefReason: Choice = null

  constructor(fields: Partial<IndividualProspectBean> = {}) {
    Object.assign(this, fields)
    makeAutoObservable(this, { opened: false })
  }

  get homeContact() {
    return findNumber(this.otherContacts, 'HOME')
  }

  get officeContact() {
    return findNumber(this.otherContacts, 'OFFICE')
  }

  get faxContact() {
    return findNumber(this.otherContacts, 'FAX')
  }
}
