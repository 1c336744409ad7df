import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { entry } from '../model/entry'
import type { ScoreCardViewType } from '../model/ScoreCardViewType'

export function getScoreCardDropDownItems(): AppDropdownSelectionBean<ScoreCardViewType>[] {
  return [entry('Overall', 'Overall', { payload: 'OVERALL' }), entry('Models', 'Models', { payload: 'MODELS' })]
}
