import { ContactNumberBean, type ContactNumberType } from '../model/ContactNumberBean'
import { entry } from '../model/entry'

const NUMBERS = {
  MOBILE: { label: 'Mobile', number: 'mobileTelNo', code: 'mobileCountryCode' },
  HOME: { label: 'Home', number: 'homeTelNo', code: 'homeCountryCode' },
  OFFICE: { label: 'Office', number: 'officeTelNo', code: 'officeCountryCode' },
  FAX: { label: 'Fax', number: 'faxNo', code: 'faxCountryCode' },
} as const
type NumberType = keyof typeof NUMBERS

/** The fields of a contact's record that hold its telephone numbers. */
type Numbers = { readonly [Type in NumberType as (typeof NUMBERS)[Type]['number' | 'code']]?: string | null }

/** The numbers that a person may have beside the mobile one, each once. */
export const FURTHER_NUMBERS = ['HOME', 'OFFICE', 'FAX'] as const

export function findNumber(numbers: readonly ContactNumberBean[], type: ContactNumberType): ContactNumberBean | null {
  return numbers.find((each) => each.type === type) ?? null
}

export function newNumber(type: ContactNumberType): ContactNumberBean {
  const { label } = NUMBERS[type === 'COMP_FAX' ? 'FAX' : type]
  return new ContactNumberBean({ type, label, placeholder: `Enter your ${label.toLowerCase()} no.` })
}

export function readNumber(row: Numbers, type: NumberType): ContactNumberBean | null {
  const { number, code } = NUMBERS[type]
  const [mobileNo, countryCode] = [row[number], row[code]]
  return mobileNo
    ? new ContactNumberBean({ ...newNumber(type), mobileNo, code: countryCode ? entry(countryCode) : null })
    : null
}

/** Where there is no number, the country's code says nothing and stays as it was. */
export function writeNumber(type: NumberType, bean: ContactNumberBean | null): Numbers {
  const { number, code } = NUMBERS[type]
  return bean?.mobileNo ? { [number]: bean.mobileNo, [code]: bean.code?.value ?? null } : { [number]: null }
}
