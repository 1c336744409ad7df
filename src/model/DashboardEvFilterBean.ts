/**
 * Whether a screen shows electric vehicles, others or all. The dashboard hands its choice on to what it opens. Where a dealer
 * is chosen, this holds the dealer's name and code.
 */
export interface DashboardEvFilterBean {
  readonly label: string
  /** "EV", "NON_EV" or "ALL", or the dealer's code. */
  readonly value: string
}

export const ALL_VEHICLES: DashboardEvFilterBean = { label: 'All', value: 'ALL' }
export const WITHOUT_EV: DashboardEvFilterBean = { label: 'Non-EV', value: 'NON_EV' }
export const EV_ALONE: DashboardEvFilterBean = { label: 'EV', value: 'EV' }

/** Whether the filter shows a car, or somebody who wants one. */
export function passesEvFilter(filter: DashboardEvFilterBean | undefined, { evStatus }: { evStatus: boolean }) {
  const kind = evStatus ? 'EV' : 'NON_EV'
  return !['EV', 'NON_EV'].includes(filter?.value ?? '') || filter?.value === kind
}
