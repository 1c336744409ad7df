/** The month that the reminders are shown of. January is 1. */
export interface MonthSearchBean {
  month: number
  year: number
}

/** The present month, by the clock. */
export function getThisMonth(): MonthSearchBean {
  const now = new Date()
  return { month: now.getMonth() + 1, year: now.getFullYear() }
}

export function isSameMonth(one: MonthSearchBean, other: MonthSearchBean): boolean {
  return one.month === other.month && one.year === other.year
}
