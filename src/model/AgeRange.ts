import { type CodeOf, codeSet } from './codeSet'

/** The age bands by which contacts are filtered; `value` is a contact's age group. */
export const AgeRange = codeSet('AgeRange', {
  AGE19_BELOW: { value: 'Less than 20 Years Old', display: 'Age 19 & below' },
  AGE20_24: { value: '20 - 24 Years Old', display: 'Age 20 - 24' },
  AGE25_29: { value: '25 - 29 Years Old', display: 'Age 25 - 29' },
  AGE30_34: { value: '30 - 34 Years Old', display: 'Age 30 - 34' },
  AGE35_39: { value: '35 - 39 Years Old', display: 'Age 35 - 39' },
  AGE40_44: { value: '40 - 44 Years Old', display: 'Age 40 - 44' },
  AGE45_49: { value: '45 - 49 Years Old', display: 'Age 45 - 49' },
  AGE50_ABOVE: { value: 'More than 50 Years Old', display: 'Age 50 & above' },
})
export type AgeRange = CodeOf<typeof AgeRange>
