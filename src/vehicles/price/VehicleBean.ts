import { makeAutoObservable, observableRef } from 'mobx'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { BookingStatus } from '../../model/BookingStatus'
import { randomUUID } from '../../qel/core/QELStringUtil'
import type { CarColorBean } from '../models/CarColorBean'
import type { CarLocationBean } from '../models/CarLocationBean'
import type { CarModelBean } from '../models/CarModelBean'
import { VehiclePricingBean } from './VehiclePricingBean'

/** One car of an interest, a quotation or a booking, with its price. */
export class VehicleBean {
  id: string
  model: CarModelBean | null = null
  variant: CarModelBean | null = null
  color: CarColorBean | null = null
  location: CarLocationBean | null = null
  remarks: string | null = null
  bookingNo: string | null = null
  bookingReferenceNo: string | null = null
  quotationId: string | null = null
  bookingId: string | null = null
  bookingStatus: BookingStatus | null = null
  estimatedDeliveryMonth: AppDropdownSelectionBean | null = null
  estimatedDeliveryDay: AppDropdownSelectionBean | null = null
  exciseYear: AppDropdownSelectionBean | null = null
  /** The codes as a record stores them, see `getVehicleCodes`. */
  modelTypeCode: string | null = null
  exteriorColor: string | null = null
  /** The model's name as a record stores it, for a car that the device does not know. */
  modelName: string | null = null
  vehiclePricing = new VehiclePricingBean()

  constructor(id = randomUUID()) {
    this.id = id
    makeAutoObservable(this, {
      model: observableRef,
      variant: observableRef,
      color: observableRef,
      location: observableRef,
    })
  }

  /** The same car in a record of its own, for a form that may be left without saving. */
  copy(): VehicleBean {
    const { vehiclePricing, ...fields } = this
    return Object.assign(new VehicleBean(), fields, { vehiclePricing: vehiclePricing.copy() })
  }
}
