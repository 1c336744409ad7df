import { type Random, random } from '../../server/data/random'
import { BookingBean } from '../../src/bookings/BookingBean'
import { getCalculatedAgeFromDOB } from '../../src/bookings/identity'
import * as bookingFields from '../../src/bookings/record/bookingFields'
import { getCompanyIndustry, getCompanyType } from '../../src/masterdata/companyLists'
import { getCountries } from '../../src/masterdata/countries'
import * as people from '../../src/masterdata/personLists'
import { getCities, getStates } from '../../src/masterdata/places'
import * as sale from '../../src/masterdata/saleLists'
import type { AppDropdownSelectionBean } from '../../src/model/AppDropdownSelectionBean'
import { AppImageEnt } from '../../src/model/AppImageBean'
import { ContactNumberBean, type ContactNumberType } from '../../src/model/ContactNumberBean'
import { entry } from '../../src/model/entry'
import { getAccessoriesList } from '../../src/vehicles/models/accessoryLists'
import {
  getCatalogueList,
  getColorsListByModelType,
  getVariantListByGroup,
} from '../../src/vehicles/models/CarModelBloc'
import { fillBookingWithPrice } from '../../src/vehicles/price/fillPrice'
import { getNCDSelections } from '../../src/vehicles/price/ncd'
import { VehicleBean } from '../../src/vehicles/price/VehicleBean'

const LISTS = {
  jpjOwnerCategory: () => sale.getJPJOwnerCategory(),
  priceType: sale.getPriceType,
  financeType: sale.getFinanceType,
  registrationType: sale.getRegistrationType,
  jpjCityCode: () => getCities(),
  salutation: () => people.getSalutations(),
  maritalStatus: people.getMaritalStatus,
  gender: people.getGenders,
  race: people.getRaces,
  city: () => getCities(),
  state: () => getStates(),
  country: getCountries,
  occupation: people.getOccupations,
  monthlyIncome: people.getIncomeRange,
  compIndustry: getCompanyIndustry,
  compType: getCompanyType,
  compCity: () => getCities(),
  compState: () => getStates(),
  compCountry: getCountries,
  purchaserSalutation: () => people.getSalutations(),
  purchaserDesignation: people.getOccupations,
}

const DELIVERY = {
  estimatedDeliveryMonth: sale.getEstimatedMonth,
  estimatedDeliveryDay: sale.getEstimatedDay,
  exciseYear: sale.getPreferredExciseYear,
}

/** Also of one that the manager has sent back. Age and date of birth belong together, and come below. */
const TEXTS = [
  ...bookingFields.TEXTS.filter((name) => name !== 'age' && name !== 'dateOfBirth'),
  ...(['bookingNo', 'reason', 'registrationNo', 'interestedModels'] as const),
] satisfies (keyof BookingBean)[]

type Lists = Record<string, () => AppDropdownSelectionBean[] | Promise<AppDropdownSelectionBean[]>>

/** A booking as somebody might have entered it, with fields filled and empty. The same turn gives the same one. */
export async function makeBooking(turn: number): Promise<BookingBean> {
  const chance = random(`booking ${turn}`)
  const maybe = <T>(make: () => T): T | null => (chance.chance(0.6) ? make() : null)
  const choose = async (lists: Lists) => {
    const chosen: Record<string, AppDropdownSelectionBean | null> = {}
    for (const [name, list] of Object.entries(lists)) {
      const entries = await list()
      // Some were chosen when the list was another one.
      chosen[name] = maybe(() => (chance.chance(0.1) ? entry('Bygone') : chance.pick(entries)))
    }
    return chosen
  }
  const number = (type: ContactNumberType) =>
    new ContactNumberBean({ type, code: entry(chance.pick(['+60', '+65'])), mobileNo: `${chance.int(1e7, 1e8)}` })
  const picture = (name: string) =>
    AppImageEnt.newInstance({ base64: btoa(`${name} ${turn}`), filename: `${name}.jpg` })
  const birth = new Date(chance.int(1950, 2005), chance.int(0, 11), chance.int(1, 28))
  const isFleet = turn % 2 === 1
  const cars = []
  for (let count = isFleet ? chance.int(1, 3) : 1; count > 0; count--) {
    cars.push(await makeCar(chance, turn + count, isFleet ? await choose(DELIVERY) : {}))
  }

  return new BookingBean({
    ...Object.fromEntries(TEXTS.map((name) => [name, maybe(() => `${name} ${turn} "d'Or" 陈 %_\\ <b>`)])),
    ...(await choose(LISTS)),
    ...(!isFleet && (await choose(DELIVERY))),
    ...(isFleet ? { bookingType: 'FLEET', fleetId: `fleet ${turn}`, fleetVehicles: cars } : { vehicle: cars[0] }),
    category: chance.pick(sale.getBookingCategories()),
    priceStructure: maybe(() => entry('Bygone')),
    ...(chance.chance(0.7) && {
      dateOfBirth: `${birth.getFullYear()}-${two(birth.getMonth() + 1)}-${two(birth.getDate())}`,
      age: `${getCalculatedAgeFromDOB(birth)}`,
    }),
    ...(chance.chance(0.7) && { mobileContact: number('MOBILE') }),
    otherContacts: (['HOME', 'OFFICE', 'FAX'] as const).flatMap((type) => maybe(() => number(type)) ?? []),
    ...(chance.chance(0.7) && { compOfficeContact: number('OFFICE') }),
    compFaxContact: maybe(() => number('COMP_FAX')),
    ...(chance.chance(0.7) && { purchaserContact: number('MOBILE') }),
    refDealer: maybe(() => ({ label: 'Bygone', value: 'Bygone' })),
    nricFront: maybe(() => picture('front')),
    nricBack: maybe(() => picture('back')),
    signature: maybe(() => picture('signature')),
    isDigitalSign: chance.chance(0.5),
    pdpaIndicator: chance.chance(0.5),
    signedFor: maybe(() => 'some cars'),
  })
}

const two = (number: number) => `${number}`.padStart(2, '0')

async function makeCar(chance: Random, turn: number, delivery: object): Promise<VehicleBean> {
  const car = Object.assign(new VehicleBean(), delivery)
  const { vehiclePricing: pricing } = car
  const money = () => `${chance.int(0, 3000)}.${two(chance.int(0, 99))}`
  Object.assign(pricing, {
    paymentMethod: [...sale.ALL_PAYMENT_METHODS, null][turn % 4],
    bookingFeeCash: money(),
    bookingFeeEPayment: money(),
    preBookFee: money(),
  })
  if (chance.chance(0.1)) return car

  const model = chance.pick(await getCatalogueList())
  car.model = model
  if (chance.chance(0.1)) return car

  const { payload: variant } = chance.pick(await getVariantListByGroup(model.modelGroupId))
  const colors = await getColorsListByModelType(variant?.modelTypeCode)
  Object.assign(car, {
    model,
    variant,
    color: colors.length && chance.chance(0.8) ? chance.pick(colors).payload : null,
  })
  fillBookingWithPrice(car, variant, null)
  Object.assign(pricing, {
    grossPremium: money(),
    ncd: chance.pick(getNCDSelections()),
    discount: money(),
    roundingAdjustment: `0.0${chance.int(1, 4)}`,
    roundingValue: chance.pick(['POSITIVE', 'NEGATIVE']),
  })
  const accessories = await getAccessoriesList(model.modelGroupId)
  if (chance.chance(0.5)) pricing.chooseAccessories(accessories.slice(0, chance.int(0, 2)))
  else pricing.optionalAccessoriesAmount = money()
  return car
}
