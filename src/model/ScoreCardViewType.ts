/** Which page of the score card is shown. */
export type ScoreCardViewType = 'OVERALL' | 'MODELS'
