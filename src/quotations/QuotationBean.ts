import { makeAutoObservable } from 'mobx'
import type { UserContactBean } from '../contacts/UserContactBean'
import { COMPANY } from '../masterdata/saleLists'
import type { BookingType } from '../model/BookingType'
import { QuotationStatus } from '../model/QuotationStatus'
import { randomUUID } from '../qel/core/QELStringUtil'
import type { SaleTerms } from '../vehicles/models/SaleTerms'
import { VehicleBean } from '../vehicles/price/VehicleBean'

/** An offer to a contact: one car or a fleet, each car with its price and its remark. */
export class QuotationBean implements SaleTerms {
  /** The same at every try to send it. A stored fleet has that of its first car. */
  quotationId: string | null = randomUUID()
  quotationType: BookingType = 'NORMAL'
  contact: UserContactBean | null
  /** The car of a normal quotation. */
  vehicle = new VehicleBean()
  /** The cars of a fleet, each a quotation of its own on the server. */
  fleetVehicles: VehicleBean[] = []

  // What the server gives.
  /** Whom it is for, where it names no contact. */
  callingName: string | null = null
  fleetId: string | null = null
  quotationNo: string | null = null
  createdDate: Date | null = null
  status = QuotationStatus.PENDING as QuotationStatus
  rejectReason: string | null = null
  /** Of a fleet as a whole. */
  remark: string | null = null

  constructor(contact: UserContactBean | null = null) {
    this.contact = contact
    makeAutoObservable(this)
  }

  /** Companies pay other charges than people. */
  get category() {
    return this.contact?.type === 'CORPORATE' ? COMPANY : null
  }

  /** Those that it is about by now. */
  get cars(): VehicleBean[] {
    return this.quotationType === 'FLEET' ? this.fleetVehicles : [this.vehicle]
  }

  /** The same quotation, for a form that may be left without sending. */
  copy(): QuotationBean {
    return Object.assign(new QuotationBean(), this, {
      vehicle: this.vehicle.copy(),
      fleetVehicles: this.fleetVehicles.map((vehicle) => vehicle.copy()),
    })
  }
}
