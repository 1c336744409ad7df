import { expect, test } from 'vitest'
import { getGreeting } from './GreetingType'

test.each([
  ['00:00', 'NIGHT'],
  ['05:59', 'NIGHT'],
  ['06:00', 'MORNING'],
  ['11:59', 'MORNING'],
  ['12:00', 'AFTERNOON'],
  ['17:59', 'AFTERNOON'],
  ['18:00', 'EVENING'],
  ['20:59', 'EVENING'],
  ['21:00', 'NIGHT'],
])('at %s it is %s', (time, name) => {
  expect(getGreeting(new Date(`2027-03-01T${time}`)).name).toBe(name)
})
