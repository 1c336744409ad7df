// @vitest-environment jsdom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { configure, observable } from 'mobx'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as countries from '../masterdata/countries'
import * as places from '../masterdata/places'
import { entry } from '../model/entry'
import { AppForm } from '../widgets/fields/AppForm'
import { AppFormCheck } from '../widgets/fields/AppFormCheck'
import { PostcodeFields } from './PostcodeFields'
import type { Place } from './place'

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
  vi.spyOn(places, 'getCities').mockImplementation(async ({ state } = {}) => {
    const codes = Object.keys(CITIES).filter((code) => !state || STATES[code] === state)
    return codes.flatMap((code) => find(CITIES, code) ?? [])
  })
  vi.spyOn(countries, 'getCountries').mockResolvedValue([entry('Malaysia'), entry('Singapore')])
  vi.spyOn(places, 'getCityByPostcode').mockImplementation(async (code) => find(CITIES, code))
  vi.spyOn(places, 'getStateByPostCode').mockImplementation(async (code) => {
    if (code === slow) await new Promise<void>((resolve) => (answer = resolve))
    return find(STATES, code)
  })
})
afterEach(cleanup)

async function open(stored: Place = { postcode: null, state: null, city: null, country: null }) {
  const place = observable(stored, {}, { deep: false })
  const check = new AppFormCheck()
  render(
    <AppForm check={check}>
      <PostcodeFields place={place} />
    </AppForm>,
  )
  const enter = (label: string, value: string) =>
    act(async () => {
      fireEvent.change(screen.getByLabelText(label), { target: { value } })
    })
  await act(async () => undefined)
  return { place, check, enter, found: () => [place.postcode, place.state?.title, place.city?.title] }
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

test('an address abroad asks for the country alone, and looks nothing up', async () => {
  const { check, enter, found } = await open()
  await enter('Postal/Zip Code', '80000')
  await enter('Country', '1')
  expect(found()).toEqual(['80000', undefined, undefined])
  await enter('Postal/Zip Code', 'SW1A 1AA')
  await enter('Postal/Zip Code', '50000')
  expect(found()).toEqual(['50000', undefined, undefined])
  expect(await act(async () => check.judge())).toEqual([])
  await enter('Country', '0')
  expect(found()).toEqual(['50000', 'Kuala Lumpur', 'Setapak'])
})

test('opening a stored address changes nothing, wherever it lies', async () => {
  const stored = { postcode: '80000', state: entry('Old State'), city: entry('Old City') }
  for (const country of [entry('Singapore'), entry('Malaysia'), null]) {
    const { place } = await open({ ...stored, country })
    expect(place).toEqual({ ...stored, country: country ?? entry('Malaysia') })
    cleanup()
  }
})

test('a city that was chosen first stays if the state has it', async () => {
  const { enter, found } = await open()
  await enter('City', '1')
  await enter('State', '1')
  expect(found()).toEqual([null, 'Johor', 'Muar'])
  await enter('State', '0')
  expect(found()).toEqual([null, 'Kuala Lumpur', undefined])
})

test('a postcode that is too short is marked', async () => {
  const { check, enter } = await open()
  await enter('Postal/Zip Code', '80000')
  expect(await act(async () => check.judge())).toEqual([])
  await enter('Postal/Zip Code', '8000')
  expect(await act(async () => check.judge())).toEqual([screen.getByLabelText('Postal/Zip Code')])
})
