import type { AppDropdownSelectionBean } from './AppDropdownSelectionBean'
import { type CodeOf, codeSet } from './codeSet'

/** The road transport department's categories of vehicle owners. */
export const BookingJPJOwnerCategory = codeSet('BookingJPJOwnerCategory', {
  /** A permanent resident. */
  PENDUDUK: { value: '0' },
  /** Any citizen. */
  AWAM: { value: '1' },
  POLIS: { value: '2' },
  TENTERA: { value: '3' },
  COMPANY: { value: '4' },
  GOVERNMENT: { value: '5' },
  /** A statutory body. */
  BADAN_PERKANUN: { value: '6' },
  /** Whoever is identified by a certificate. */
  SIJIL: { value: '7' },
  /** Whoever is identified by a receipt. */
  RESIT: { value: '8' },
  NON_MALAYSIAN: { value: '9' },
})
export type BookingJPJOwnerCategory = CodeOf<typeof BookingJPJOwnerCategory>

/** How the identity number of an owner is asked for. It can be spread onto an AppCustomInputField. */
interface IdentityField {
  readonly name: string
  readonly nameAlt: string
  readonly label: string
  readonly placeholder: string
  readonly textInputType: 'text' | 'number'
  /** The characters that may be typed; all when empty. */
  readonly regExp: string
  readonly minLength: number
  readonly maxLength: number
  readonly tooltipMessage: string
}

function identityField(name: string, maxLength: number, nameAlt = name): IdentityField {
  return {
    name,
    nameAlt,
    label: `${name} No.`,
    placeholder: `Enter ${name} No.`,
    textInputType: 'text',
    regExp: '',
    minLength: 1,
    maxLength,
    tooltipMessage: `Maximum number of characters is ${maxLength}.`,
  }
}

const nric: IdentityField = {
  ...identityField('NRIC', 12, 'NRIC Card'),
  textInputType: 'number',
  regExp: '[0-9]',
  minLength: 12,
}
const passport = identityField('Passport', 15)

const { PENDUDUK, POLIS, TENTERA, SIJIL, RESIT } = BookingJPJOwnerCategory
const otherFields = new Map([
  [PENDUDUK.value, identityField('NRIC/ID', 12, 'NRIC/ID Card')],
  [POLIS.value, identityField('NRIC/ID', 12, 'NRIC/ID Card')],
  [TENTERA.value, identityField('NRIC/ID', 14, 'NRIC/ID Card')],
  [SIJIL.value, identityField('Certificate', 12)],
  [RESIT.value, identityField('Receipt', 12)],
])

/** Any part of this text counts as a Malaysian owner: the server also sends several codes at once, or an empty one. */
const MALAYSIAN = '1,2,3,7,8'

type OwnerCategory = Pick<AppDropdownSelectionBean, 'value'> | null

/** The identity field for the chosen owner category; an identity card as long as none is chosen. */
export function identityFieldOf(category: OwnerCategory): IdentityField {
  const code = category?.value ?? ''
  return otherFields.get(code) ?? (MALAYSIAN.includes(code) ? nric : passport)
}

/** Whether the owner is identified by an identity card, whose number holds the birth date. */
export function isNRIC(category: OwnerCategory): boolean {
  return identityFieldOf(category) === nric
}
