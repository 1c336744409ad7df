/** A variant as the specifications name it. */
export interface CarCompareSheetModelBean {
  readonly name: string
  readonly model: string | null
  readonly type: string | null
  readonly variant: string | null
}

/** A model with one engine, and the variants of it that can be compared. */
export interface CarModelCompareBean {
  readonly kind: 'CarModelCompareBean'
  readonly name: string
  readonly variants: readonly CarCompareSheetModelBean[]
}
