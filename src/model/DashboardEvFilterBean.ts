/** Whether a screen shows electric vehicles, others or all. The dashboard hands its choice on to what it opens. */
export interface DashboardEvFilterBean {
  readonly label: string
  /** "EV", "NON_EV" or "ALL"; for the head office also a dealer's code. */
  readonly value: string
}

export const ALL_VEHICLES: DashboardEvFilterBean = { label: 'ALL', value: 'ALL' }
export const WITHOUT_EV: DashboardEvFilterBean = { label: 'NON-EV', value: 'NON_EV' }
