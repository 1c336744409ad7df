import { makeAutoObservable } from 'mobx'
import type { LeadCustomer } from '../../api/LeadCustomer'
import { findNumber, newNumber } from '../../forms/numbers'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { ContactNumberBean } from '../../model/ContactNumberBean'
import { randomUUID } from '../../qel/core/QELStringUtil'

type Pick = AppDropdownSelectionBean | null

/** A person on the form of prospects. */
export class IndividualProspectBean {
  /** The contact's id. A new one has it from the start, so that saving again after a lost answer makes no second one. */
  uuid = randomUUID()
  /** Whether the contact is stored already, and is to be changed. */
  isEdit = false
  /** What the record's fields were when the form opened. */
  opened: Partial<LeadCustomer> = {}

  salutation: Pick = null
  /** The salutation in own words. */
  salutationOther: string | null = null
  firstName: string | null = null
  lastName: string | null = null
  tinNo: string | null = null
  mobileNo = newNumber('MOBILE')
  /** At most one each of home, office and fax. */
  otherContacts: ContactNumberBean[] = []
  email: string | null = null
  maritalStatus: Pick = null
  gender: Pick = null
  race: Pick = null

  postcode: string | null = null
  state: Pick = null
  city: Pick = null
  country: Pick = null
  monthlyIncome: Pick = null

  currentlyDriving: Pick = null
  currentVehicleOwnership: Pick = null
  currentVehicleBrand: Pick = null
  currentVehicleModel: Pick = null
  currentUsagePeriod: Pick = null
  hasPurchasedBefore: Pick = null
  previousBrand: Pick = null
  previousModel: Pick = null
  previousUsagePeriod: Pick = null

  replacePeriod: Pick = null
  typeOfPurchase: Pick = null
  interestedModels: AppDropdownSelectionBean[] = []
  purchaseIntentions: AppDropdownSelectionBean[] = []
  purchaseFactors: AppDropdownSelectionBean[] = []
  knowThrough: Pick = null
  testDrivePref: Pick = null
  testDrivePrefReason: Pick = null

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
