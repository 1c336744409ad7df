// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as brands from '../../masterdata/brands'
import { entry } from '../../model/entry'
import { CorporateProspectBean } from './CorporateProspectBean'
import { VehicleDetails } from './VehicleDetails'

beforeEach(() => {
  vi.spyOn(brands, 'getBrands').mockResolvedValue([entry('Kavro'), entry('Nagamori')])
  vi.spyOn(brands, 'getModelByBrand').mockImplementation(async (brand) => [entry(`${brand} 1`), entry(`${brand} 2`)])
})
afterEach(cleanup)

const press = (name: string, at = 0) =>
  act(async () => {
    fireEvent.click(screen.getAllByRole('button', { name })[at] as HTMLElement)
  })
const choose = (label: string, at: number, option: number) =>
  act(async () => {
    fireEvent.change(screen.getAllByLabelText(label)[at] as HTMLElement, { target: { value: option } })
  })

async function open() {
  const bean = new CorporateProspectBean()
  render(<VehicleDetails bean={bean} />)
  await act(async () => undefined)
  return bean
}

test('another brand empties its model, and no other', async () => {
  const bean = await open()
  await press('Add another vehicle')
  const cars = () => [bean, ...bean.vehicles].map(({ brand, model }) => [brand?.title, model?.title])
  await choose('Brand', 0, 0)
  await choose('Models', 0, 1)
  await choose('Brand', 1, 1)
  await choose('Model', 0, 0)
  const chosen = [
    ['Kavro', 'Kavro 2'],
    ['Nagamori', 'Nagamori 1'],
  ]
  expect(cars()).toEqual(chosen)
  await choose('Brand', 1, 1)
  expect(cars()).toEqual(chosen)
  await choose('Brand', 1, 0)
  expect(cars()).toEqual([chosen[0], ['Kavro', undefined]])
  await choose('Brand', 0, 1)
  expect(cars()).toEqual([
    ['Nagamori', undefined],
    ['Kavro', undefined],
  ])
})

test('of five further vehicles one is told in own words, whichever are removed and added', async () => {
  const bean = await open()
  const kinds = () => bean.vehicles.map(({ isOther }) => (isOther ? 'own words' : 'car')).join()
  const isFull = () => screen.queryByRole('button', { name: 'Add another vehicle' })?.closest('[inert]') != null
  for (let count = 0; count < 5; count++) await press('Add another vehicle')
  expect([kinds(), isFull()]).toEqual(['car,car,car,car,own words', true])
  await press('Remove vehicle')
  expect([kinds(), isFull()]).toEqual(['car,car,car,own words', false])
  await press('Add another vehicle')
  expect([kinds(), isFull()]).toEqual(['car,car,car,own words,car', true])
})
