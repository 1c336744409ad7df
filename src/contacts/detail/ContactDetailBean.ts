import { LeadStatusType } from '../../model/LeadStatusType'
import { splitByComma } from '../../qel/core/QELStringUtil'
import { fullPhoneNumber } from '../fullPhoneNumber'
import { fullNameOf } from '../personNames'
import { UserContactBean } from '../UserContactBean'

/** A vehicle that a company has. */
interface OwnedVehicleBean {
  readonly brand: string | null
  readonly model: string | null
}

/** One contact in full, a person or a company. */
export class ContactDetailBean {
  readonly id: string = ''
  readonly isCorporate: boolean = false
  readonly status: LeadStatusType = LeadStatusType.CUSTOMER
  /** The calling name of a person, the name of a company. */
  readonly name: string = ''
  readonly createdOn: Date | null = null
  readonly modifiedOn: Date | null = null
  /** The latest activity that lies behind us. */
  readonly lastContacted: Date | null = null
  /** When the lead became a prospect. */
  readonly convertedDate: Date | null = null
  readonly assignedBy: string | null = null
  readonly assignedByName: string | null = null
  readonly assignedDate: Date | null = null

  readonly salutation: string | null = null
  readonly firstName: string | null = null
  readonly lastName: string | null = null
  readonly icNum: string | null = null
  readonly tinNo: string | null = null
  readonly dateOfBirth: Date | null = null
  readonly ageGroup: string | null = null
  readonly gender: string | null = null
  readonly race: string | null = null
  readonly nationality: string | null = null
  readonly maritalStatus: string | null = null
  readonly occupation: string | null = null
  readonly monthlyIncome: string | null = null

  // Numbers are without their country codes.
  readonly mobileNo: string | null = null
  readonly mobileCountryCode: string | null = null
  readonly homeNo: string | null = null
  readonly homeCountryCode: string | null = null
  readonly officeNo: string | null = null
  readonly officeCountryCode: string | null = null
  readonly faxNo: string | null = null
  readonly faxCountryCode: string | null = null
  readonly email: string | null = null

  readonly address: string | null = null
  readonly address2: string | null = null
  readonly postcode: string | null = null
  readonly cityCode: string | null = null
  readonly city: string | null = null
  readonly state: string | null = null
  readonly country: string | null = null
  /** City and state of a person, the address of a company. */
  readonly location: string | null = null

  /** The models of interest as one text. */
  readonly interestedModel: string | null = null
  readonly typeOfPurchase: string | null = null
  readonly purchaseIntention: string | null = null
  readonly knownThrough: string | null = null
  readonly currentlyDriving: boolean | null = null
  readonly ownershipStatus: string | null = null
  readonly currentCarBrand: string | null = null
  readonly currentCarModel: string | null = null
  readonly currentCarUsagePeriod: string | null = null
  /** Wants a test drive. */
  readonly testDrivePref: boolean = false
  /** Interested in an electric car. */
  readonly evStatus: boolean = false

  // What is known of a company.
  readonly companyName: string = ''
  readonly companyRegNo: string | null = null
  readonly companySubsidiaries: readonly string[] = []
  readonly manpower: number | null = null
  readonly fiscalYear: string | null = null
  readonly otherSpecialIndustry: string | null = null
  readonly region: string | null = null
  readonly officeEmail: string | null = null
  readonly personalEmail: string | null = null
  readonly vehicleUsage: string | null = null
  readonly otherVehicleUsage: string | null = null
  readonly lastPurchase: string | null = null
  readonly lastKavroPurchase: Date | null = null
  readonly nextPurchase: string | null = null
  readonly estNextKavro: string | null = null
  readonly purchaseDecision: string | null = null
  readonly otherPurchaseDecision: string | null = null
  readonly travelClaims: boolean = false
  readonly companyCarAllowance: string | null = null
  readonly eligibility: string | null = null
  readonly staffPurchase: boolean = false
  readonly currentlyLeasing: boolean = false
  readonly leasingCompany: string | null = null
  readonly otherLeasingCompany: string | null = null
  readonly preferLeasing: boolean = false
  readonly customerStatus: string | null = null
  readonly corpVehicles: readonly OwnedVehicleBean[] = []
  readonly otherBrandModel: string | null = null
  readonly brandAwareness: boolean = false
  readonly otherRemarks: string | null = null
  readonly movingForwardAction: string | null = null

  constructor(fields: Partial<ContactDetailBean> = {}) {
    Object.assign(this, fields)
  }

  /** The company's name, or first and last name. */
  get fullName(): string {
    return this.isCorporate ? this.name : fullNameOf({ ...this, callingName: this.name })
  }

  /** With the country code; null when there is none to call. */
  get fullMobileNo(): string | null {
    return fullPhoneNumber(this.mobileCountryCode, this.mobileNo)
  }

  /** All numbers, each on a line of its own. */
  get mobileDisplay(): string {
    const numbers = [
      ['mobile', this.mobileCountryCode, this.mobileNo],
      ['home', this.homeCountryCode, this.homeNo],
      ['office', this.officeCountryCode, this.officeNo],
      ['fax', this.faxCountryCode, this.faxNo],
    ]
    const lines = numbers.map(([kind, code, number]) => number && `(${kind}) ${code ? `(${code}) ` : ''}${number}`)
    return splitByComma(lines, '\n')
  }

  get fullAddress(): string {
    const { address, address2, postcode, city, state } = this
    return splitByComma([address, address2, postcode && city && `${postcode} ${city}`, state])
  }

  toContactBean(): UserContactBean {
    return new UserContactBean({ id: this.id, name: this.fullName, isCorporate: this.isCorporate })
  }
}
