// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NO_ANSWER } from '../../api/AppWebService'
import { QuotationService } from '../../api/QuotationService'
import { UserContactBean } from '../../contacts/UserContactBean'
import { PriceDBEnt } from '../../db/vehicles'
import { memoryPreferences } from '../../device/memoryPreferences'
import { failed, succeeded } from '../../qel/core/DataResult'
import { QELBusEvent } from '../../qel/core/QELBusEvent'
import { wait } from '../../qel/core/QELCodeUtil'
import { QELSharedPref } from '../../qel/core/QELSharedPref'
import { dialogStack } from '../../qel/ui/QELDialog'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { SYNCED } from '../../sync/announceRows'
import { SyncBloc } from '../../sync/SyncBloc'
import { carModel } from '../../vehicles/models/CarModelBean'
import { getColorsListByModelType } from '../../vehicles/models/CarModelBloc'
import { NEW_PRICE, takeTodaysPrices } from '../../vehicles/price/takeTodaysPrices'
import { VehicleBean } from '../../vehicles/price/VehicleBean'
import { dropToasts } from '../../widgets/dialogs/toast'
import { toastRefusal } from '../../widgets/dialogs/ViewBloc'
import { QuotationBean } from '../QuotationBean'
import { NewQuotationForm } from './NewQuotationForm'
import { NewQuotationScreen } from './NewQuotationScreen'

vi.mock('../../vehicles/models/CarModelBloc', async (actual) => ({
  ...(await actual<object>()),
  getVariantListByGroup: async () => [],
  getColorsListByModelType: vi.fn(async () => []),
}))

vi.mock('../../widgets/dialogs/ViewBloc', async (actual) => ({ ...(await actual<object>()), toastRefusal: vi.fn() }))
vi.mock('../../vehicles/price/takeTodaysPrices', async (actual) => ({
  ...(await actual<object>()),
  takeTodaysPrices: vi.fn(async () => null),
}))

const synchronise = vi.spyOn(SyncBloc, 'syncAllMasterData').mockResolvedValue(succeeded())
vi.spyOn(QuotationService, 'getQuotation').mockResolvedValue(succeeded({ quotations: [] }))
const submitFleet = vi.spyOn(QuotationService, 'submitFleetQuotation')
const submit = vi.spyOn(QuotationService, 'submitQuotation').mockResolvedValue(failed('Busy'))

beforeEach(async () => {
  HTMLElement.prototype.scrollIntoView = vi.fn()
  QELBusEvent.build()
  await QELSharedPref.build({}, memoryPreferences())
})
afterEach(() => {
  cleanup()
  for (const dialog of [...dialogStack.dialogs]) dialogStack.remove(dialog)
  submit.mockClear()
})

const siti = new UserContactBean({ id: 'c', name: 'Siti', isCorporate: false })

/** Taps, and waits until the loading dialog is gone. */
async function send() {
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Send' })))
  await vi.waitFor(() => expect(dialogStack.top()?.options.label).not.toBe('Loading'))
}

const isTold = (text: string) =>
  dialogStack.dialogs.some((dialog) => render(dialog.content(dialog)).container.textContent === text)

test('an edit is sent from a copy, under the same id at every try; given up, it changes nothing', async () => {
  const stored = new QuotationBean(siti)
  const variant = carModel({ modelGroupId: 'M', modelTypeCode: 'G' })
  Object.assign(stored.vehicle, { model: variant, variant })
  render(<NewQuotationScreen quotation={stored} />)
  await act(async () => fireEvent.change(screen.getByLabelText('Discount'), { target: { value: '5.00' } }))
  for (const _ of [1, 2]) await send()

  const sent = { quotationId: stored.quotationId, modelTypeCode: 'G', discount: 5 }
  expect(submit.mock.calls).toMatchObject([[sent], [sent]])
  expect(stored.vehicle.vehiclePricing.discount).toBe('0.00')
})

test('a car is not quoted without a colour while its colours are on their way', async () => {
  vi.mocked(getColorsListByModelType).mockReturnValueOnce(new Promise(() => {}))
  const quotation = new QuotationBean(siti)
  const variant = carModel({ modelGroupId: 'M', modelTypeCode: 'G' })
  Object.assign(quotation.vehicle, { model: variant, variant })
  render(<NewQuotationScreen quotation={quotation} />)
  await send()
  expect(submit).not.toHaveBeenCalled()
  expect(document.activeElement).toBe(screen.getByLabelText('Colors'))
  expect(isTold('Please fill in all required details')).toBe(true)
})

test('a car that the phone does not know is quoted again by its codes, with what was corrected', async () => {
  const stored = new QuotationBean(siti)
  Object.assign(stored.vehicle, { modelTypeCode: 'NEW', exteriorColor: 'R21' })
  render(<NewQuotationScreen quotation={stored} />)
  await act(async () => fireEvent.change(screen.getByLabelText('Discount'), { target: { value: '5.00' } }))
  await send()
  expect(submit.mock.calls).toMatchObject([[{ modelTypeCode: 'NEW', exteriorColor: 'R21', discount: 5 }]])
})

test('what the user has not seen is not sent: the price that the list has by then is told first', async () => {
  const quotation = new QuotationBean(siti)
  const variant = carModel({ modelGroupId: 'M', modelTypeCode: 'G' })
  Object.assign(quotation.vehicle, { model: variant, variant })
  render(<NewQuotationScreen quotation={quotation} />)
  await act(async () => undefined)
  vi.mocked(takeTodaysPrices).mockResolvedValueOnce('The price has changed')
  await send()
  expect(toastRefusal).toHaveBeenLastCalledWith(failed('The price has changed'))

  // The form itself may be the first to have the new price.
  const [car] = vi.mocked(takeTodaysPrices).mock.lastCall?.[0] ?? []
  synchronise.mockImplementationOnce(async () => {
    await wait(5)
    Object.assign(car?.vehiclePricing ?? {}, { sellingPrice: '52000.00' })
    return succeeded(null)
  })
  await send()
  expect(toastRefusal).toHaveBeenLastCalledWith(failed(NEW_PRICE))
  expect(submit).not.toHaveBeenCalled()
  await send()
  expect(submit).toHaveBeenCalledOnce()
})

test('what the form has told of the price list is not told in other words when the quotation is sent', async () => {
  const quotation = new QuotationBean(siti)
  const variant = carModel({ modelGroupId: 'M', modelTypeCode: 'G' })
  Object.assign(quotation.vehicle, { model: variant, variant })
  render(<NewQuotationScreen quotation={quotation} />)
  await act(async () => undefined)
  const [car] = vi.mocked(takeTodaysPrices).mock.lastCall?.[0] ?? []
  const announce = () => QELBusEvent.get().send({ code: SYNCED, source: '', data: [PriceDBEnt.entityName] })
  synchronise.mockImplementationOnce(async () => {
    vi.mocked(takeTodaysPrices).mockImplementationOnce(async () => {
      Object.assign(car?.vehiclePricing ?? {}, { sellingPrice: '52000.00' })
      return 'Red is gone'
    })
    announce()
    return succeeded(null)
  })
  await send()
  expect(toastRefusal).toHaveBeenLastCalledWith(failed('Red is gone'))
  expect(submit).not.toHaveBeenCalled()

  cleanup()
  vi.mocked(takeTodaysPrices).mockClear()
  announce()
  expect(takeTodaysPrices, 'a form that is left says no more').not.toHaveBeenCalled()
})

test.each([
  ['NORMAL', 'Choose Vehicle Model'],
  ['FLEET', 'Add Vehicle'],
])('who sends a quotation of the type %s without a car is led to "%s"', async (quotationType, name) => {
  const quotation = new QuotationBean(siti)
  render(<NewQuotationScreen quotation={Object.assign(quotation, { quotationType })} />)
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Send' })))
  expect(document.activeElement?.textContent).toContain(name)
})

test.each([
  [failed('The connection to the server failed', NO_ANSWER), 'No Answer'],
  [failed('Busy'), undefined],
])('a quotation that the server would not know again may have arrived after %j: %s', async (result, notice) => {
  submitFleet.mockResolvedValue(result)
  const fleet = new QuotationBean(siti)
  const variant = carModel({ modelGroupId: 'M', modelTypeCode: 'G' })
  const vehicle = Object.assign(new VehicleBean(), { model: variant, variant })
  Object.assign(fleet, { quotationType: 'FLEET', fleetVehicles: [vehicle] })
  render(<NewQuotationScreen quotation={fleet} />)
  await send()
  expect(dialogStack.top()?.options.label).toBe(notice)
})

test('a fleet as a whole has the remark that was typed last', async () => {
  const [one, other] = ['Merak', 'Helang'].map((variant) =>
    Object.assign(new VehicleBean(), { variant: carModel({ variant }), remarks: `Remark on ${variant}` }),
  )
  const quotation = Object.assign(new QuotationBean(), { quotationType: 'FLEET', fleetVehicles: [one, other] })
  render(<NewQuotationForm quotation={quotation} isStored />)
  QELNavigator.push('Login')
  for (const [name, typed] of [
    ['Merak', { remarks: 'By June' }],
    ['Helang', {}],
  ] as const) {
    await act(async () => fireEvent.click(screen.getByRole('button', { name: new RegExp(`^${name}`) })))
    const form = QELNavigator.top()?.props as Screens['AddVehicleFleet']
    await act(async () => QELNavigator.popWithResult(Object.assign(form.vehicle?.copy() ?? {}, typed)))
    expect(quotation.remark).toBe('By June')
  }
})

test('another kind of buyer pays other charges for every car, and those of the former come back with them', () => {
  const charges = {
    roadTax: '90.00',
    numberPlate: '45.00',
    registrationFee: '150.00',
    ownershipEndorsementFee: '50.00',
  }
  const quoted = { roadTax: '1.00', numberPlate: '2.00', registrationFee: '3.00', ownershipEndorsementFee: '4.00' }
  const agreed = { sellingPrice: '48000.00', standardAccessories: '385.00', miscellaneous: '5.00', discount: '6.00' }
  const [rimba, bayu] = ['Rimba', 'Bayu'].map((name) => new UserContactBean({ id: name, name, isCorporate: true }))
  const quotation = Object.assign(new QuotationBean(rimba), { fleetVehicles: [new VehicleBean()] })
  const cars = [quotation.vehicle, ...quotation.fleetVehicles]
  for (const car of cars) {
    car.variant = carModel({ modelTypeCode: 'G', sellingPrice: '50000.00', ...charges })
    Object.assign(car.vehiclePricing, quoted, agreed)
  }
  const unknown = Object.assign(new VehicleBean(), { variant: carModel({ modelTypeCode: 'NEW' }) })
  Object.assign(unknown.vehiclePricing, quoted)
  quotation.fleetVehicles.push(unknown)
  render(<NewQuotationForm quotation={quotation} isStored />)
  for (const [contact, expected, told] of [
    [bayu, quoted, false],
    [siti, charges, true],
    [rimba, quoted, true],
  ] as const) {
    dropToasts()
    act(() => void Object.assign(quotation, { contact }))
    for (const { vehiclePricing } of cars) expect(vehiclePricing).toMatchObject({ ...agreed, ...expected })
    expect(isTold('The price has changed with the contact.')).toBe(told)
    expect(unknown.vehiclePricing, 'nobody here knows what else it could cost').toMatchObject(quoted)
  }

  act(() => void Object.assign(quotation, { contact: siti }))
  quotation.vehicle.variant = carModel({ modelTypeCode: 'H', sellingPrice: '60000.00', compRoadTax: '380.00' })
  act(() => void Object.assign(quotation, { contact: bayu }))
  expect(quotation.vehicle.vehiclePricing.roadTax, 'not that of the car before').toBe('380.00')
})
