import { runInAction } from 'mobx'
import type { User } from '../../api/User'
import { getCountries } from '../../masterdata/countries'
import { findEntry } from '../../masterdata/findEntry'
import { getCities } from '../../masterdata/places'
import {
  getBookingCategories,
  getPaymentMethods,
  getPreferredExciseYear,
  getPriceType,
} from '../../masterdata/saleLists'
import { getLoggedInProfile, isSA, isSM } from '../../user/UserBloc'
import { getColorsListByModelType } from '../../vehicles/models/CarModelBloc'
import { getNCDSelections } from '../../vehicles/price/ncd'
import type { BookingBean } from '../BookingBean'
import { carsOf } from '../customerSignature'
import { fillNationality } from '../identity'

/** Chooses for a booking that is opened what most bookings have, where nothing is chosen yet. */
export async function setDefaults(booking: BookingBean): Promise<void> {
  const [user, cities, countries] = await Promise.all([getLoggedInProfile(), getCities(), getCountries()])
  runInAction(() => {
    booking.priceType ??= getPriceType()[0] ?? null
    booking.category ??= getBookingCategories(booking)[0] ?? null
    fillNationality(booking)
    const cityCode = findEntry(cities, booking.city?.value)
    booking.jpjCityCode ??= cityCode
    booking.suggestedCityCode = cityCode?.equals(booking.jpjCityCode) ? cityCode : null
    booking.country ??= countries[0] ?? null
    booking.compCountry ??= countries[0] ?? null
    for (const { vehiclePricing } of booking.vehicles) {
      vehiclePricing.paymentMethod ??= getPaymentMethods()[0] ?? null
      vehiclePricing.ncd ??= getNCDSelections()[0] ?? null
    }
    // A draft may be older than the years that can be asked for. The cars of a fleet have their own.
    if (!booking.isFleet) booking.exciseYear = findEntry(getPreferredExciseYear(), booking.exciseYear?.title)
    // A draft of an older version of the app does not say what was signed for.
    if (booking.signature) booking.signedFor ??= carsOf(booking)
    // A manager who corrects a booking leaves it with whom it was.
    if (isSA() || !booking.salesManagerId) Object.assign(booking, managerOf(user))
  })
  // The app may have ended before a car's form had its colours. What the customer has signed for stays as it is.
  if (booking.signedFor === carsOf(booking)) return
  for (const car of booking.vehicles) {
    if (!car.variant || car.color) continue
    const [color] = await getColorsListByModelType(car.variant.modelTypeCode)
    car.color = color?.payload ?? null
  }
}

/** Under whom the user's bookings stand. A manager who has nobody above stands for themselves. */
function managerOf(user: User | null): Partial<BookingBean> {
  const { salesManagerId, salesManagerName, name } = user?.profile ?? {}
  if (salesManagerId) return { salesManagerId, salesManagerName }
  return user && isSM() ? { salesManagerId: user.icNumber, salesManagerName: name } : {}
}
