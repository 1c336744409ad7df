/** The month whose figures the dashboard shows. It hands it on to what it opens. */
export interface DashboardMonthBean {
  readonly label: string
  /** 1 to 12. */
  readonly month: number
  readonly year: number
}

/** Whether a date lies in a month; all do when none is chosen. */
export function isOfMonth(date: Date | null, chosen: DashboardMonthBean | null | undefined): boolean {
  return !chosen || (date?.getMonth() === chosen.month - 1 && date.getFullYear() === chosen.year)
}
