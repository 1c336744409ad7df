import { ScoreCardService } from '../../api/ScoreCardService'
import type { ScorecardModelData, ScorecardOverallDay } from '../../api/scorecard'
import type { ScoreCardViewType } from '../../model/ScoreCardViewType'
import type { DataResult } from '../../qel/core/DataResult'

/** Which sales are counted, as the server is asked for them. */
export interface CountedSales {
  readonly type: 'booking' | 'wholesales'
  readonly bookingStatus: string
}

type Figures = readonly (ScorecardOverallDay | ScorecardModelData)[]

/** What a page shows, by day or by model. Registrations are asked for by their status, and come as bookings. */
export async function loadFigures(
  view: ScoreCardViewType,
  { type, bookingStatus }: CountedSales,
): Promise<DataResult<Figures>> {
  const { getScoreCardOverall, getScoreCardModels } = ScoreCardService
  const result = await (view === 'OVERALL' ? getScoreCardOverall : getScoreCardModels)(bookingStatus, type)
  return { ...result, data: result.data?.[type] ?? null }
}
