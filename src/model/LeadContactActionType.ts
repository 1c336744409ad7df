import { type CodeOf, codeSet } from './codeSet'
import { LeadStatusType } from './LeadStatusType'

const { HOT, WARM, COLD, NOT_INTERESTED, NO_RESPONSE } = LeadStatusType

/** How a call to a lead ended: the heading it has in the menu and the lead status that it sets. */
export const LeadContactActionType = codeSet('LeadContactActionType', {
  INTERESTED_1_3: { value: '1-3', display: '1-3 months', heading: 'Interest to purchase in', status: HOT },
  INTERESTED_4_7: { value: '4-7', display: '4-7 months', heading: 'Interest to purchase in', status: WARM },
  INTERESTED_8_12: { value: '8-12', display: '8-12 months', heading: 'Interest to purchase in', status: COLD },
  NOT_INTERESTED_ALR_PURCHASED: outcome('Already purchased vehicle', 'Not Interested'),
  NOT_INTERESTED_DECIDED_NOT: outcome('Decided not to purchase now', 'Not Interested'),
  UNREACHABLE_NO_RESPONSE: outcome('No response', 'Unreachable', NO_RESPONSE),
  UNREACHABLE_WRONG_NUMBER: outcome('Wrong number', 'Unreachable'),
  UNREACHABLE_NUMBER_INVALID: outcome('Number not valid', 'Unreachable'),
})
export type LeadContactActionType = CodeOf<typeof LeadContactActionType>

/** An outcome whose code is what it reads. */
function outcome(text: string, heading: string, status: LeadStatusType = NOT_INTERESTED) {
  return { value: text, display: text, heading, status }
}
