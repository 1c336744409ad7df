import { CampaignService } from '../../api/CampaignService'
import { MAP, record, STRING } from '../../qel/core/QELEnt'
import { match } from '../../qel/core/QELStringUtil'

const SurveyMessageEnt = record('SurveyMessage', { campaignId: STRING, payload: MAP })

/** Sends the answers that a survey page has handed over as a JSON text. False when they did not arrive. */
export async function submitSurvey(message: unknown): Promise<boolean> {
  const { campaignId, payload } = SurveyMessageEnt.toEntity(decode(message))
  if (!campaignId || !payload) return false
  const result = await CampaignService.submitJSONCampaignSurveyForm(payload, campaignId)
  return result.success && match(result.message, 'success')
}

function decode(message: unknown): object {
  try {
    return Object(typeof message === 'string' ? JSON.parse(message) : null)
  } catch {
    return {}
  }
}
