// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { runInAction } from 'mobx'
import { afterEach, expect, test, vi } from 'vitest'
import { SpokenText } from '../../qel/ui/SpokenText'
import { findNcd } from './ncd'
import { PriceForm } from './PriceForm'
import { PriceSheet } from './PriceSheet'
import { VehicleBean } from './VehicleBean'

vi.mock('../../user/UserBloc', () => ({ isCSM: () => false, hasIPayInfo: () => false }))

afterEach(cleanup)

const car = () => {
  const vehicle = new VehicleBean()
  Object.assign(vehicle.vehiclePricing, { grossPremium: '2345.67', ncd: findNcd('38.33'), sumInsured: '59800.00' })
  return vehicle
}

test('the premium is corrected as it is typed: before the discount', () => {
  const vehicle = car()
  render(<PriceForm vehicle={vehicle} type="BOOKING" />)
  const premium = screen.getByRole<HTMLInputElement>('textbox', { name: 'Insurance Premium' })
  expect(premium.value).toBe('1,446.57')
  act(() => premium.focus())
  expect([premium.value, premium.selectionStart, premium.selectionEnd]).toEqual(['2,345.67', 0, 8])
  fireEvent.change(premium, { target: { value: '2,345.68' } })
  expect([premium.value, vehicle.vehiclePricing.grossPremium]).toEqual(['2345.68', '2345.68'])
  act(() => premium.blur())
  expect(premium.value).toBe('1,446.58')
})

test('who types an amount goes on with it when the price list puts another in its place', () => {
  const vehicle = car()
  const { vehiclePricing: pricing } = vehicle
  render(<PriceForm vehicle={vehicle} type="BOOKING" />)
  const input = screen.getByRole<HTMLInputElement>('textbox', { name: 'Sum Insured' })
  const type = (value: string) => fireEvent.change(input, { target: { value } })
  const renew = () => act(() => runInAction(() => Object.assign(pricing, { sumInsured: '61800.00' })))
  act(() => input.focus())
  type('4.00')
  renew()
  type(`${input.value}0`)
  renew()
  act(() => input.blur())
  expect([input.value, pricing.sumInsured]).toEqual(['40.00', '40.00'])
  renew()
  expect(input.value).toBe('61,800.00')
})

test('of all amounts that follow a typed one, a screen reader tells the last alone', async () => {
  render(
    <>
      <PriceForm vehicle={car()} type="BOOKING" />
      <SpokenText />
    </>,
  )
  const regions = document.querySelectorAll('output:not([aria-live=off]), [aria-live]:not([aria-live=off])')
  expect([...regions].map(({ textContent }) => textContent)).toEqual([''])
  fireEvent.change(screen.getByLabelText('Road Tax'), { target: { value: '1.00' } })
  const sum = screen.getByLabelText('Net Invoice Value').textContent?.replace(',', '')
  await vi.waitFor(() => expect(regions[0]?.textContent).toBe(`Net Invoice Value RM ${sum}`), { timeout: 10_000 })
})

test.each([
  ['BOOKING', '59,800.00'],
  ['QUOTATION', undefined],
] as const)('the sheet of a %s names the sum insured as %s', (type, amount) => {
  render(<PriceSheet vehicle={car()} type={type} />)
  expect(screen.queryByLabelText('Sum Insured')?.textContent).toBe(amount)
})
