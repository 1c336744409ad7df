/** The month whose figures the dashboard shows. It hands it on to what it opens. */
export interface DashboardMonthBean {
  readonly label: string
  /** 1 to 12. */
  readonly month: number
  readonly year: number
}
