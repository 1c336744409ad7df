import { AmRmTmService } from '../../api/AmRmTmService'
import { type Booking, mergeProspects, type Prospect, wholeNumber } from '../../api/statistics'
import type { User } from '../../api/User'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import type { DashboardMonthBean } from '../../model/DashboardMonthBean'
import type { DealerBean } from '../../model/DealerBean'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { getLoggedInProfile, getReferenceId, isSM } from '../../user/UserBloc'
import { ServerListBloc } from '../../widgets/lists/ServerListBloc'
import type { PerformanceStatus, TeamPerfBookingsBean, TeamPerfLeadsBean, TeamPerfProspectsBean } from './TeamPerfBeans'

/** What was chosen at home. Without a month all months count, without a filter all cars. */
export interface FiguresChoice {
  readonly month: DashboardMonthBean | null
  readonly evFilter?: DashboardEvFilterBean
}

/** How many cars each of the manager's team has sold, the manager first. */
export function getTeamPerfBookings(choice: FiguresChoice): ServerListBloc<TeamPerfBookingsBean> {
  return listOf(async () => {
    const user = await getLoggedInProfile()
    const query = { ...(await getAsker()), bookingStatus: '', ...toQuery(choice) }
    return toRows(await AmRmTmService.getBookings(query), ({ bookings }) => {
      const rows = bookings?.map((row) => toBookingsBean(row, 'NEW', { isSelf: isPerson(user, row) }))
      return rows?.sort((one, other) => Number(other.isSelf) - Number(one.isSelf))
    })
  })
}

/** The same for the user's dealers, or for what lies under one of them. */
export function getDealerPerfBookings(
  status: PerformanceStatus,
  { dealer, isLast = false, ...choice }: FiguresChoice & { dealer?: DealerBean; isLast?: boolean },
): ServerListBloc<TeamPerfBookingsBean> {
  return listOf(async () => {
    const query = { ...(await getAsker(dealer)), bookingStatus: status, ...toQuery(choice) }
    return toRows(await AmRmTmService.getBookings(query), ({ bookings }) =>
      bookings?.map((row) => toBookingsBean(row, status, { isLast })),
    )
  })
}

/** How many new prospects each of the team has, or how many who want a test drive. */
export function getTeamPerfProspects(
  isTestDrive: boolean,
  choice: FiguresChoice,
): ServerListBloc<TeamPerfProspectsBean> {
  return listOf(async () =>
    toRows(await askForProspects(isTestDrive, { ...(await getAsker()), ...toQuery(choice) }), (rows) =>
      // A designation would have the row show a target of its own.
      rows.map((row) => toProspectsBean({ ...row, designation: null }, isTestDrive)),
    ),
  )
}

/** The same for the user's dealers, or for what lies under one of them. */
export function getDealerPerfProspects(
  isTestDrive: boolean,
  { dealer, ...choice }: FiguresChoice & { dealer?: DealerBean },
): ServerListBloc<TeamPerfProspectsBean> {
  return listOf(async () =>
    toRows(await askForProspects(isTestDrive, { ...(await getAsker(dealer)), ...toQuery(choice) }), (rows) =>
      rows.filter(isCounted).map((row) => toProspectsBean(row, isTestDrive)),
    ),
  )
}

/** How many of their assigned leads each of the team has talked to. */
export function getTeamPerfLeads(choice: FiguresChoice): ServerListBloc<TeamPerfLeadsBean> {
  return listOf(async () => {
    const { referenceId } = await getAsker()
    const answer = await AmRmTmService.getLeadEngagement({ referenceId, ...toQuery(choice) })
    return toRows(answer, ({ leads }) =>
      leads?.map(({ referenceId, name, contacted, notContacted }) => {
        const [haveContacted, yetContacted] = [wholeNumber(contacted), wholeNumber(notContacted)]
        const assignedContacts = haveContacted + yetContacted
        return { kind: 'TeamPerfLeadsBean', referenceId, name, haveContacted, yetContacted, assignedContacts }
      }),
    )
  })
}

const listOf = <Bean extends QELListBean>(load: () => Promise<DataResult<readonly Bean[]>>) =>
  new ServerListBloc<Bean>({ load, choose: (rows) => rows })

/** An answer without its list has failed: no rows would be read as nothing sold. */
function toRows<Data, Bean>(
  { success, message, data }: DataResult<Data>,
  read: (data: Data) => Bean[] | null | undefined,
): DataResult<Bean[]> {
  const rows = success && data ? read(data) : undefined
  return rows ? succeeded(rows) : failed(success ? null : message)
}

/** Whose figures are asked for: those under a dealer, or else under the user. */
async function getAsker(dealer?: DealerBean) {
  if (dealer) return { role: dealer.designation, referenceId: dealer.referenceId }
  const user = await getLoggedInProfile()
  return {
    role: isSM() ? 'Sales Manager' : (user?.profile?.designation ?? null),
    referenceId: user && getReferenceId(user),
  }
}

const toQuery = ({ month, evFilter }: FiguresChoice) => ({
  month: month?.month,
  year: month?.year,
  evFilter: evFilter?.value,
})

/** One row each, with the people and the companies. */
async function askForProspects(isTestDrive: boolean, query: Parameters<typeof AmRmTmService.getProspects>[0]) {
  const answer = await AmRmTmService[isTestDrive ? 'getProspectsTestDrive' : 'getProspects'](query)
  const { prospects, corporateProspects } = answer.data ?? {}
  return { ...answer, data: prospects && corporateProspects ? mergeProspects(prospects, corporateProspects) : null }
}

function toBookingsBean(
  { referenceId, name, designation, actual, target }: Booking,
  bookingStatus: PerformanceStatus,
  { isSelf = false, isLast = false },
): TeamPerfBookingsBean {
  return {
    kind: 'TeamPerfBookingsBean',
    referenceId,
    name,
    designation,
    bookingStatus,
    actualBookings: wholeNumber(actual),
    targetBookings: wholeNumber(target),
    isSelf,
    isLast,
  }
}

function toProspectsBean(row: Prospect, isTestDrive: boolean): TeamPerfProspectsBean {
  const [hot, warm, cold] = [row.hot ?? 0, row.warm ?? 0, row.cold ?? 0]
  return {
    kind: 'TeamPerfProspectsBean',
    referenceId: row.referenceId,
    name: row.name,
    designation: row.designation,
    noOfHotProspects: hot,
    noOfWarmProspects: warm,
    noOfColdProspects: cold,
    actualProspects: hot + warm + cold,
    targetProspects: row.target ?? 0,
    isTestDrive,
  }
}

/** The management's lists leave out whom the server has not counted. */
const isCounted = ({ hot, warm, cold, target }: Prospect) => ![hot, warm, cold, target].includes(null)

const isPerson = (user: User | null, { referenceId }: Booking) =>
  referenceId !== null && [user?.icNumber, user?.userId].includes(referenceId)
