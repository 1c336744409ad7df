import { type CodeOf, codeSet, parseCode } from './codeSet'
import { color } from './color'

const notInterested = {
  display: 'Not Interested',
  action: 'Not Interested',
  fullAction: 'Not Interested',
  prospectValue: 'not',
  color: color('leadNI'),
}
const customer = { display: 'Customer', action: '', fullAction: '', prospectValue: null, color: color('leadCust') }

/**
 * Where a lead stands. `value` is the stored code, `action` the next step on list rows, `fullAction` the same on the
 * contact's page, `prospectValue` the purchase timeframe that a change of status reports.
 */
export const LeadStatusType = codeSet('LeadStatusType', {
  HOT: {
    value: 'HOT',
    display: 'Hot',
    action: 'Make Appt.',
    fullAction: 'To Make Appointment',
    prospectValue: '1-3',
    color: color('leadHot'),
  },
  WARM: {
    value: 'WARM',
    display: 'Warm',
    action: 'Follow Up',
    fullAction: 'Follow Up',
    prospectValue: '3-6',
    color: color('leadWarm'),
  },
  COLD: {
    value: 'COLD',
    display: 'Cold',
    action: 'Call Me',
    fullAction: 'Call Me',
    prospectValue: '6-12',
    color: color('leadCold'),
  },
  KIV: { ...notInterested, value: 'KIV', display: 'KIV', color: color('leadKiv') },
  SALES_WON: {
    value: 'SALES WON',
    display: 'Sales Won',
    action: 'Sales Won',
    fullAction: 'Sales Won',
    prospectValue: null,
    color: color('leadWon'),
  },
  NOT_INTERESTED: { ...notInterested, value: 'NOT INTERESTED' },
  /** A second code of the same state. */
  NOT_INTERESTED2: { ...notInterested, value: 'NOTINTERESTED' },
  CUSTOMER: { ...customer, value: 'CUSTOMER' },
  NO_RESPONSE: {
    value: 'NO RESPONSE',
    display: 'No Response',
    action: 'No Response',
    fullAction: 'No Response',
    prospectValue: 'not',
    color: color('leadNoResponse'),
  },
  TESTDRIVE_COMPLETED: { ...customer, value: 'TESTDRIVE COMPLETED' },
  TESTDRIVE_NOT_INTERESTED: { ...customer, value: 'TESTDRIVE NOT INTERESTED' },
  /** The test-drive mark on rows. */
  TESTDRIVE: { ...customer, value: 'CUSTOMER' },
})
export type LeadStatusType = CodeOf<typeof LeadStatusType>

/** The outcomes of a test drive are sent, never read back: whoever had one is a customer. */
const readable = Object.values(LeadStatusType).filter(({ name }) => !name.startsWith('TESTDRIVE'))

export function leadStatusFromString(text: string | null | undefined): LeadStatusType {
  return parseCode(readable, text, LeadStatusType.CUSTOMER)
}
