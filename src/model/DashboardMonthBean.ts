/** The month whose figures the dashboard shows. It hands it on to what it opens. */
export interface DashboardMonthBean {
  readonly label: string
  /** 1 to 12. */
  readonly month: number
  readonly year: number
}

/** Whichever month it is. What was opened for it goes on with the next one, should the app be left open over the end of a month. */
export const THIS_MONTH: DashboardMonthBean = {
  label: 'This Month',
  get month() {
    return new Date().getMonth() + 1
  },
  get year() {
    return new Date().getFullYear()
  },
}

/** Whether a date lies in a month; all do when none is chosen. */
export function isOfMonth(date: Date | null, chosen: DashboardMonthBean | null | undefined): boolean {
  return !chosen || (date?.getMonth() === chosen.month - 1 && date.getFullYear() === chosen.year)
}
