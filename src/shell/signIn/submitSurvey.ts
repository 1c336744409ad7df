import { CampaignService } from '../../api/CampaignService'
import type { User } from '../../api/User'
import { MAP, record, STRING } from '../../qel/core/QELEnt'
import { match } from '../../qel/core/QELStringUtil'
import { identityOf } from '../../user/UserBloc'

const SurveyMessageEnt = record('SurveyMessage', { campaignId: STRING, payload: MAP })

/** What visitors have answered and the server does not have yet. It outlives the session, though not the app. */
export const unsentAnswers = new Set<unknown>()
/** Who was signed in when they were given. */
let owner = ''

/** To be called for whoever signs in: what somebody else's visitors have answered is dropped. */
export function keepAnswersOf(user: User): void {
  const next = identityOf(user)
  if (!next || next !== owner) unsentAnswers.clear()
  owner = next
}

/** Sends the answers that a survey page has handed over as a JSON text. False when they did not arrive. */
export async function submitSurvey(message: unknown): Promise<boolean> {
  unsentAnswers.add(message)
  const { campaignId, payload } = SurveyMessageEnt.toEntity(decode(message))
  if (!campaignId || !payload) return false
  const result = await CampaignService.submitJSONCampaignSurveyForm(payload, campaignId)
  const hasArrived = result.success && match(result.message, 'success')
  if (hasArrived) unsentAnswers.delete(message)
  return hasArrived
}

function decode(message: unknown): object {
  try {
    return Object(typeof message === 'string' ? JSON.parse(message) : null)
  } catch {
    return {}
  }
}
