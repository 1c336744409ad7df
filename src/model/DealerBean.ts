/** A dealer whose figures are looked at. */
export interface DealerBean {
  readonly name: string | null
  /** With it the server is asked for the figures, in the role of the designation. */
  readonly referenceId: string | null
  readonly designation: string | null
}
