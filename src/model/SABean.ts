/** A sales adviser, as contacts and pickers know one. */
export interface SABean {
  readonly kind: 'SABean'
  readonly id: string | null
  /** Leads are assigned by it. */
  readonly userId: string | null
  readonly profileId: string | null
  readonly saleAdvisorName: string | null
  /** Where others have the same name. */
  readonly mobileNumber?: string | null
}
