// @vitest-environment jsdom
import 'fake-indexeddb/auto'
import { beforeAll, expect, test } from 'vitest'
import { ProfileEnt, UserEnt } from '../api/User'
import { UserContactBean } from '../contacts/UserContactBean'
import { QELSharedPref } from '../qel/core/QELSharedPref'
import { saveLoggedInProfile } from '../user/UserBloc'
import { carModel } from '../vehicles/models/CarModelBean'
import { findNcd } from '../vehicles/price/ncd'
import {
  convertFleetQuotationBeanToCsmRequest,
  convertFleetQuotationBeanToRequest,
  convertQuotationBeanToCsmRequest,
  convertQuotationBeanToRequest,
} from './convertQuotation'
import { QuotationBean } from './QuotationBean'

const user = (designation: string) =>
  UserEnt.newInstance({ userId: 'u1', icNumber: '900A', profile: ProfileEnt.newInstance({ designation }) })

beforeAll(async () => {
  await QELSharedPref.build()
  await saveLoggedInProfile(user('Sales Advisor'))
})

/** One car, which is also the fleet. */
function makeQuotation() {
  const quotation = new QuotationBean(new UserContactBean({ id: 'c1', name: 'RIMBA', isCorporate: true }))
  const { vehicle } = quotation
  Object.assign(vehicle, {
    variant: carModel({ modelTypeCode: 'RT10E' }),
    color: { id: '1', colorCode: 'R21', colorDesc: 'Red' },
    remarks: 'By June',
  })
  Object.assign(vehicle.vehiclePricing, {
    sellingPrice: '1500.00',
    standardAccessories: '20.50',
    discount: '0.00',
    grossPremium: '1000.00',
    ncd: findNcd('25'),
    roundingAdjustment: '0.40',
  })
  return Object.assign(quotation, { fleetVehicles: [vehicle], rejectReason: 'Too low', fleetId: 'F1' })
}

test('each kind of request writes amounts in its own way', () => {
  const quotation = makeQuotation()
  const inNumbers = {
    sellingPrice: 1500,
    standardAccessories: 20.5,
    discount: 0,
    insurancePremium: 750,
    ncd: 25,
    roundingAdjustment: 0,
  }
  const car = { modelTypeCode: 'RT10E', exteriorColor: 'R21' }
  expect(convertQuotationBeanToRequest(quotation)).toMatchObject({
    ...car,
    ...inNumbers,
    quotationId: quotation.quotationId,
    leadId: 'c1',
    callingName: 'RIMBA',
  })
  expect(convertFleetQuotationBeanToRequest(quotation).quotes).toMatchObject([{ ...car, ...inNumbers }])
  expect(convertQuotationBeanToCsmRequest(quotation, null)).toMatchObject({
    ...car,
    sellingPrice: '1500.0',
    standardAccessories: '20.50',
    discount: '0.0',
    insurancePremium: '750.00',
    ncd: '25.0',
    roundingAdjustment: '0.00',
  })
  expect(convertFleetQuotationBeanToCsmRequest(quotation, null).quotes).toMatchObject([
    {
      ...car,
      sellingPrice: '1500.00',
      standardAccessories: '20.50',
      discount: '0.00',
      insurancePremium: '750.00',
      ncd: '25.0',
      roundingAdjustment: '0.00',
    },
  ])
})

test.each([
  ['Sales Advisor', 'PENDING APPROVAL'],
  ['Sales Manager', 'APPROVED'],
])('what a %s of corporate sales sends is %s', async (designation, quotationStatus) => {
  const seller = user(designation)
  await saveLoggedInProfile(seller)
  const quotation = makeQuotation()
  const shared = { quotationStatus, leadId: 'c1', isCorporate: 1, remark: 'By June' }
  expect(convertQuotationBeanToCsmRequest(quotation, seller)).toMatchObject({
    ...shared,
    salePersonId: 'u1',
    fleetId: null,
    rejectReason: 'Too low',
  })
  expect(convertFleetQuotationBeanToCsmRequest(quotation, seller)).toMatchObject({
    salePersonId: '900A',
    fleetId: 'F1',
    rejectReason: 'Too low',
    quotes: [{ ...shared, quotationId: '', fleetId: 'F1', rejectReason: '' }],
  })
})
