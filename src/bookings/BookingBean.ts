import { makeAutoObservable, observableRef } from 'mobx'
import type { UserContactBean } from '../contacts/UserContactBean'
import { findNumber, newNumber } from '../forms/numbers'
import type { Choice } from '../model/AppDropdownSelectionBean'
import type { AppImageBean } from '../model/AppImageBean'
import type { BookingCategory } from '../model/BookingCategory'
import type { BookingFlowStep } from '../model/BookingFlowStep'
import { BookingStatus } from '../model/BookingStatus'
import type { BookingType } from '../model/BookingType'
import type { ContactNumberBean } from '../model/ContactNumberBean'
import type { DashboardEvFilterBean } from '../model/DashboardEvFilterBean'
import { randomUUID } from '../qel/core/QELStringUtil'
import type { SaleTerms } from '../vehicles/models/SaleTerms'
import { AgreedPrices } from '../vehicles/price/AgreedPrices'
import { VehicleBean } from '../vehicles/price/VehicleBean'

/** A booking of one car or of a fleet, as the form edits it and lists show it. */
export class BookingBean implements SaleTerms {
  /** Given when the booking is begun, and the same at every try to send it. */
  bookingId: string = randomUUID()
  bookingType: BookingType = 'NORMAL'
  /** Of a fleet the same as `bookingId`. Its cars share it, each of which is a booking of its own on the server. */
  fleetId: string | null = null
  /** Where the user left a draft. */
  previousBookingStep: BookingFlowStep | null = null

  // The sale.
  category: Choice<BookingCategory> = null
  jpjOwnerCategory: Choice = null
  priceType: Choice = null
  priceStructure: Choice = null
  financeType: Choice = null
  registrationType: Choice = null
  jpjCityCode: Choice = null
  /** The city code that came with the buyer, and goes with them. One that the user has chosen stays. */
  suggestedCityCode: Choice = null
  /** Of a normal booking, as the next two; the cars of a fleet have their own. */
  estimatedDeliveryMonth: Choice = null
  estimatedDeliveryDay: Choice = null
  exciseYear: Choice = null

  // The buyer.
  leadId: string | null = null
  /** The contact that was picked on the form. */
  selectedContact: UserContactBean | null = null
  icNumber: string | null = null
  callingName: string | null = null
  /** yyyy-MM-dd */
  dateOfBirth: string | null = null
  age: string | null = null
  salutation: Choice = null
  salutationOther: string | null = null
  firstName: string | null = null
  lastName: string | null = null
  tinNo: string | null = null
  mobileContact = newNumber('MOBILE')
  /** At most one each of home, office and fax. */
  otherContacts: ContactNumberBean[] = []
  email: string | null = null
  maritalStatus: Choice = null
  nationality: string | null = null
  gender: Choice = null
  race: Choice = null
  raceOther: string | null = null
  address: string | null = null
  address2: string | null = null
  address3: string | null = null
  postcode: string | null = null
  city: Choice = null
  state: Choice = null
  country: Choice = null
  occupation: Choice = null
  occupationOther: string | null = null
  monthlyIncome: Choice = null
  /** The buyer agrees to the use of personal data. */
  pdpaIndicator = false

  // The company.
  compName: string | null = null
  compRegNo: string | null = null
  compIndustry: Choice = null
  compIndustryOther: string | null = null
  compType: Choice = null
  compAddress: string | null = null
  compAddress2: string | null = null
  compAddress3: string | null = null
  compPostcode: string | null = null
  compCity: Choice = null
  compState: Choice = null
  compCountry: Choice = null
  compOfficeContact = newNumber('OFFICE')
  /** Only when the user adds one. */
  compFaxContact: ContactNumberBean | null = null

  // Who buys for the company.
  purchaserSalutation: Choice = null
  purchaserSalutationOther: string | null = null
  purchaserName: string | null = null
  purchaserDesignation: Choice = null
  purchaserContact = newNumber('MOBILE')
  purchaserEmail: string | null = null

  // The cars.
  /** The car of a normal booking. */
  vehicle = new VehicleBean()
  fleetVehicles: VehicleBean[] = []
  /** Whether the server holds this as the booking of an electric car. The form never writes it. */
  evStatus: boolean | null = null
  /** The models as the server names them, also where no car is chosen yet. */
  interestedModels: string | null = null
  refDealer: DashboardEvFilterBean | null = null
  readonly agreed = new AgreedPrices()

  // The papers.
  nricFront: AppImageBean | null = null
  nricBack: AppImageBean | null = null
  signature: AppImageBean | null = null
  /** The cars as they were when the customer signed, see `carsOf`. */
  signedFor: string | null = null
  /** The customer signs later, on a device of their own. */
  isDigitalSign = false
  termsAccepted = false

  // What the server and the office know of it.
  bookingNo: string | null = null
  bookingReferenceNo: string | null = null
  bookingStatus = BookingStatus.DRAFT as BookingStatus
  bookingDate: Date | null = null
  createdDate: Date | null = null
  modifiedDate: Date | null = null
  approveDate: Date | null = null
  registrationDate: Date | null = null
  registrationNo: string | null = null
  /** Why the manager rejected it. */
  reason: string | null = null
  /** The adviser's identity number, as the manager's. */
  salesPersonId: string | null = null
  saName: string | null = null
  salesManagerId: string | null = null
  salesManagerName: string | null = null
  /** What the server had of it when it was made, and what was sent since: see `statesOf`. Null while nothing was. */
  knownStates: string[] | null = null

  constructor(fields: Partial<BookingBean> = {}) {
    Object.assign(this, fields)
    makeAutoObservable(this, {
      nricFront: observableRef,
      nricBack: observableRef,
      signature: observableRef,
    })
  }

  get isFleet(): boolean {
    return this.bookingType === 'FLEET'
  }

  /** The cars, whether one or several. */
  get vehicles(): readonly VehicleBean[] {
    return this.isFleet ? this.fleetVehicles : [this.vehicle]
  }

  /** Under which id the server has the customer's papers: those of a fleet lie with each car. */
  get papersId(): string {
    return this.fleetVehicles.find((car) => car.bookingStatus)?.bookingId ?? this.bookingId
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
