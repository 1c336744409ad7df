import { expect, test } from 'vitest'
import { callingNameOf, fullNameOf } from './personNames'

test.each([
  [{ firstName: 'Siti', lastName: 'binti Ali', callingName: 'Ct' }, 'Ct', 'Siti binti Ali'],
  [{ firstName: 'Siti', lastName: '-', callingName: 'Siti -' }, 'Siti', 'Siti'],
  [{ firstName: 'Siti', lastName: ' - ', callingName: null }, 'Siti', 'Siti'],
  [{ firstName: 'Siti', lastName: 'Ali-Tan', callingName: '-' }, 'Siti Ali-Tan', 'Siti Ali-Tan'],
  [{ firstName: null, lastName: '-', callingName: 'Ct' }, 'Ct', 'Ct'],
])('%o is called %s, in full %s', (person, callingName, fullName) => {
  expect([callingNameOf(person), fullNameOf(person)]).toEqual([callingName, fullName])
})
