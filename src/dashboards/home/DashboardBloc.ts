import { subMonths } from 'date-fns'
import { DashboardService } from '../../api/DashboardService'
import { LeadService } from '../../api/LeadService'
import { QuotationService } from '../../api/QuotationService'
import type { DashboardData } from '../../api/statistics'
import { getDraftBookings } from '../../bookings/lists/bookingLists'
import type { ListedBooking } from '../../bookings/lists/ListedBooking'
import { getPreBookingList } from '../../bookings/preBookings/getPreBookingList'
import { isNewLead } from '../../contacts/newLeads'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import {
  ALL_VEHICLES,
  type DashboardEvFilterBean,
  EV_ALONE,
  passesEvFilter,
  WITHOUT_EV,
} from '../../model/DashboardEvFilterBean'
import { type DashboardMonthBean, THIS_MONTH } from '../../model/DashboardMonthBean'
import { leadStatusFromString } from '../../model/LeadStatusType'
import { QuotationStatus } from '../../model/QuotationStatus'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { dateToString } from '../../qel/core/QELDTUtil'
import { groupQuotations } from '../../quotations/GroupedQuotationBean'
import { getDealerChoices } from '../../user/lookUps'
import { HEAD_OFFICE, isSM } from '../../user/UserBloc'

/** This month and the five before it. */
export function getDashboardMonthList(now: Date): DashboardMonthBean[] {
  const earlier = [1, 2, 3, 4, 5].map((ago) => subMonths(now, ago))
  return [
    THIS_MONTH,
    ...earlier.map((date) => ({
      label: dateToString(date, 'MMMM') ?? '',
      month: date.getMonth() + 1,
      year: date.getFullYear(),
    })),
  ]
}

export const EV_LIST: readonly DashboardEvFilterBean[] = [ALL_VEHICLES, WITHOUT_EV, EV_ALONE]

export const ALL_DEALERS: DashboardEvFilterBean = { label: 'All', value: 'ALL' }

/** The dealers of whom the head office's managers see the figures. */
export async function getDashboardEvHQList(): Promise<DashboardEvFilterBean[]> {
  return [ALL_DEALERS, { label: HEAD_OFFICE, value: HEAD_OFFICE }, ...(await getDealerChoices())]
}

export function fetchDashboardData(
  dealerCode: string,
  evFilter: DashboardEvFilterBean,
  { month, year }: DashboardMonthBean,
): Promise<DataResult<DashboardData>> {
  return DashboardService.getDashBoardData({ year, month, evFilter: evFilter.value, dealerCode })
}

/** The leads that the adviser got in the month and has not dealt with. */
export async function getDashboardLeadCount(
  evFilter: DashboardEvFilterBean,
  { month, year }: DashboardMonthBean,
): Promise<number> {
  const rows = await readRows(SyncServiceDB.getLeadCustomersAssignedIn(month, year))
  return rows.filter(
    ({ leadStatus, convertedDate, assignedBy, evStatus }) =>
      isNewLead({ status: leadStatusFromString(leadStatus), convertedDate, assignedBy, isCorporate: false }) &&
      passesEvFilter(evFilter, { evStatus: evStatus === true }),
  ).length
}

/** The quotations that wait for the user: a manager decides on them, an adviser mends what was rejected. */
export const getAwaitedQuotations = () => (isSM() ? QuotationStatus.PENDING : QuotationStatus.REJECTED)

/** How many of them there are. */
export async function getQuotationCount(): Promise<DataResult<number>> {
  const { success, message, data } = await QuotationService.getCSMQuotation()
  if (!data) return failed(success ? null : message)
  const wanted = getAwaitedQuotations()
  return succeeded(groupQuotations(data.quotations ?? []).filter(({ status }) => status === wanted).length)
}

export async function getPreBookCount(evFilter: DashboardEvFilterBean): Promise<number> {
  return (await getPreBookingList('UNASSIGNED', evFilter)).length
}

/** The leads that no adviser has yet. */
export async function getUnAssignLeadCount(evFilter: DashboardEvFilterBean): Promise<DataResult<number>> {
  const { success, message, data } = await LeadService.getUnAssignedLeadsList()
  if (!data?.customerLead) return failed(success ? null : message)
  const leads = data.customerLead.filter(({ evStatus }) => passesEvFilter(evFilter, { evStatus: evStatus === true }))
  return succeeded(leads.length)
}

/** The bookings that the user has left last. */
export async function getRecentDrafts(): Promise<ListedBooking[]> {
  return (await getDraftBookings()).slice(0, 5)
}
