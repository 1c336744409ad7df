import { php } from './AppWebService'
import { ScorecardModelEnt, ScorecardOverallEnt } from './scorecard'

/** `type` is "booking" or "wholesales". */
export const ScoreCardService = {
  getScoreCardOverall: (bookingStatus: string, type: string) =>
    php.get('scorecard/overall', { params: { bookingStatus, type, viewMode: 'dealer' }, data: ScorecardOverallEnt }),

  getScoreCardModels: (bookingStatus: string, type: string) =>
    php.get('scorecard/models', { params: { bookingStatus, type, viewMode: 'dealer' }, data: ScorecardModelEnt }),
}
