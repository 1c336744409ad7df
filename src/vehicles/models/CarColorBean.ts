/** A colour that a variant comes in. */
export interface CarColorBean {
  readonly id: string | null
  readonly colorCode: string | null
  readonly colorDesc: string | null
}
