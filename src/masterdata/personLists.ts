import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import { match } from '../qel/core/QELStringUtil'
import { byText, configList } from './configList'

export const getGenders = configList('gender')
export const getMaritalStatus = configList('marital_status')
export const getIncomeRange = configList('income')
export const getOccupations = configList('occupation', byText)

const LARGEST = ['malay', 'chinese', 'indian']
const isLarge = ({ title }: AppDropdownSelectionBean) => LARGEST.includes(title.toLowerCase())

/** The three that most people choose, then the others by their names. */
export const getRaces = configList('race', (a, b) => {
  const difference = Number(isLarge(b)) - Number(isLarge(a))
  return difference || (isLarge(a) ? 0 : byText(a, b))
})

const getAllSalutations = configList('salutation')

/** Those for a "male" or a "female", or all. */
export async function getSalutations(gender?: string | null): Promise<AppDropdownSelectionBean[]> {
  const salutations = await getAllSalutations()
  return salutations.filter(({ subValue }) => !gender || !subValue || match(subValue, gender))
}

/** What an identity number tells of its owner: the word is "male" or "female". */
export function getGenderByIc(gender: string | null): AppDropdownSelectionBean {
  return gender === 'male' ? entry('2', 'Male') : entry('1', 'Female')
}

export function getSalutationByIc(gender: string | null): AppDropdownSelectionBean {
  return gender === 'male' ? entry('8', 'Mr') : entry('10', 'Ms')
}
