import { type DataResult, failed } from '../qel/core/DataResult'
import { java } from './AppWebService'

export const CampaignService = {
  async submitJSONCampaignSurveyForm(
    payload: Readonly<Record<string, unknown>>,
    campaignId: string,
  ): Promise<DataResult<unknown>> {
    // The id comes from a page outside the app, and these would lead to another address.
    if (['', '.', '..'].includes(campaignId)) return failed('This survey has no valid campaign')
    const path = `public/campaigns/${encodeURIComponent(campaignId)}/survey/submit`
    return java.post(path, payload, { judgedBy: 'STATUS' })
  },
}
