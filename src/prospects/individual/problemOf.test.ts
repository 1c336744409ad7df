import { expect, test, vi } from 'vitest'
import { getNoSelection, getYesSelection } from '../../masterdata/surveyLists'
import { ContactNumberBean } from '../../model/ContactNumberBean'
import { entry } from '../../model/entry'
import * as user from '../../user/UserBloc'
import { IndividualProspectBean } from './IndividualProspectBean'
import { problemOf } from './problemOf'

const any = entry('any')
const number = (mobileNo: string) => new ContactNumberBean({ mobileNo })

test('the form asks for one thing after the other', () => {
  const bean = new IndividualProspectBean()
  const steps: [message: string | null, answers: Partial<IndividualProspectBean>][] = [
    ['Please select salutation', { salutation: entry('13', 'Others') }],
    ['Please enter salutation (others).', { salutationOther: 'Toh Puan' }],
    ['Please enter first name', { firstName: 'Aminah' }],
    ['Please enter mobile no', { mobileNo: number('12-34567') }],
    ['Please enter a valid mobile no', { mobileNo: number('12-3456789'), otherContacts: [number('3')] }],
    ['Please enter a valid no.', { otherContacts: [number('3-12345678')] }],
    ['Please enter email', { email: 'aminah@example' }],
    ['Please enter a valid email', { email: 'aminah@example.com' }],
    ['Please enter marital status', { maritalStatus: any }],
    ['Please enter gender', { gender: any }],
    ['Please enter race', { race: any }],
    ['Please enter postal code', { postcode: '5000' }],
    ['Postal Code must be exactly 5 digits.', { postcode: '50000' }],
    ['Please select state.', { state: any }],
    ['Please select city.', { city: null, country: entry('Thailand') }],
    ['Please select monthly income', { monthlyIncome: any }],
    ['Please select yes or no', { currentlyDriving: getYesSelection() }],
    ['Please fill in all the required details', { currentlyDriving: getNoSelection() }],
    ['Please select yes or no', { hasPurchasedBefore: getYesSelection() }],
    ['Please fill in all the required details', { previousBrand: any, previousModel: any, previousUsagePeriod: any }],
    ['Please select when you intend to replace/purchase', { replacePeriod: any }],
    ['Please select type of purchase', { typeOfPurchase: any }],
    ['Please select test drive preference', { testDrivePref: getNoSelection() }],
    [null, { testDrivePrefReason: any }],
    ['Please select know kavro through', { knowThrough: any }],
  ]
  for (const [message, answers] of steps) {
    expect(problemOf(bean)).toBe(message)
    Object.assign(bean, answers)
  }
  expect(problemOf(bean)).toBeNull()

  vi.spyOn(user, 'isCSM').mockReturnValue(true)
  for (const testDrivePref of [null, getNoSelection()]) {
    Object.assign(bean, { testDrivePref, testDrivePrefReason: null, knowThrough: null })
    expect(problemOf(bean), 'corporate sales have no test drive on their form').toBe('Please select know kavro through')
  }
})
