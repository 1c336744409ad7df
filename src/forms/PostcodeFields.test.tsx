// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { configure, observable } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as countries from '../masterdata/countries'
import * as places from '../masterdata/places'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { enterPostcode, PostcodeFields } from './PostcodeFields'

configure({ enforceActions: 'never' })

const STATES: Record<string, string> = { '50000': 'Kuala Lumpur', '80000': 'Johor' }
const CITIES: Record<string, string> = { '50000': 'Setapak', '80000': 'Muar' }
const find = (names: Record<string, string>, code: string) => (names[code] ? entry(names[code]) : null)
/** The look-up of this postcode ends when the test says so. */
let slow = ''
let answer = () => {}

beforeEach(() => {
  slow = ''
  vi.spyOn(places, 'getStates').mockResolvedValue(Object.values(STATES).map((name) => entry(name)))
  vi.spyOn(places, 'getCities').mockResolvedValue(Object.values(CITIES).map((name) => entry(name)))
  vi.spyOn(places, 'getCityByPostcode').mockImplementation(async (code) => find(CITIES, code))
  vi.spyOn(places, 'getStateByPostCode').mockImplementation(async (code) => {
    if (code === slow) await new Promise<void>((resolve) => (answer = resolve))
    return find(STATES, code)
  })
})
afterEach(cleanup)

async function open() {
  const place = observable<{
    postcode: string | null
    state: AppDropdownSelectionBean | null
    city: AppDropdownSelectionBean | null
  }>({ postcode: null, state: null, city: null }, {}, { deep: false })
  render(<PostcodeFields place={place} />)
  const enter = (label: string, value: string) =>
    act(async () => {
      fireEvent.change(screen.getByLabelText(label), { target: { value } })
    })
  await act(async () => undefined)
  return { enter, found: () => [place.postcode, place.state?.title, place.city?.title] }
}

test('a whole postcode finds state and city, an unknown one empties them', async () => {
  const { enter, found } = await open()
  await enter('Postal/Zip Code', '80000')
  expect(found()).toEqual(['80000', 'Johor', 'Muar'])
  await enter('Postal/Zip Code', '8000')
  expect(found()).toEqual(['8000', 'Johor', 'Muar'])
  await enter('Postal/Zip Code', '80009')
  expect(found()).toEqual(['80009', undefined, undefined])
})

test('the answer for a postcode that was changed meanwhile is dropped', async () => {
  const { enter, found } = await open()
  slow = '80000'
  await enter('Postal/Zip Code', '80000')
  await enter('Postal/Zip Code', '50000')
  await act(async () => answer())
  expect(found()).toEqual(['50000', 'Kuala Lumpur', 'Setapak'])
})

test('a postcode lies in the home country, where the country is asked for', async () => {
  vi.spyOn(countries, 'getCountries').mockResolvedValue([entry('Malaysia'), entry('Singapore')])
  const place = { postcode: null, state: null, city: null, country: entry('Singapore') }
  await enterPostcode(place, '8000')
  expect(place.country.title).toBe('Singapore')
  await enterPostcode(place, '80000')
  expect(place).toMatchObject({ country: { title: 'Malaysia' }, state: { title: 'Johor' } })
})

test('another state empties the city, the same one does not', async () => {
  const { enter, found } = await open()
  await enter('Postal/Zip Code', '80000')
  await enter('State', '1')
  expect(found()).toEqual(['80000', 'Johor', 'Muar'])
  await enter('State', '0')
  expect(found()).toEqual(['80000', 'Kuala Lumpur', undefined])
})
