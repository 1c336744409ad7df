import { LeadService } from '../../api/LeadService'
import type { LeadCustomerAssign, LeadCustomerAssignResponse } from '../../api/leadAssignment'
import { SADBEnt } from '../../db/dealers'
import { readRows } from '../../db/readRows'
import { SyncServiceDB } from '../../db/SyncServiceDB'
import { type DashboardEvFilterBean, passesEvFilter } from '../../model/DashboardEvFilterBean'
import { isFound } from '../../model/isFound'
import { leadStatusFromString } from '../../model/LeadStatusType'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { compareTexts } from '../../qel/core/compareTexts'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import type { QELBusEventData } from '../../qel/core/QELBusEvent'
import { match } from '../../qel/core/QELStringUtil'
import { ASSIGNED } from '../../sync/changeOnServer'
import { SyncBloc } from '../../sync/SyncBloc'
import { unlessSlow } from '../../sync/unlessSlow'
import { wasFilled } from '../../sync/wasFilled'
import { ServerListBloc } from '../../widgets/lists/ServerListBloc'
import type { ContactDetailBean } from '../detail/ContactDetailBean'
import { loadModelNames, type ModelNames } from '../modelNames'
import type { AskAdvisers } from './assignDialogs'
import { type LeadBean, type LeadCustomerBean, leadOf } from './LeadBean'
import { untickGone } from './untickGone'

export type LeadListType = 'unassigned' | 'assigned'

/** The dealer's leads that nobody has yet, by name, or those that advisers have, the last assigned first. */
export function getLeads(
  listType: LeadListType,
  search: SearchKeywordBean,
  evFilter?: DashboardEvFilterBean,
): ServerListBloc<LeadBean> {
  return new ServerListBloc({
    load: listType === 'assigned' ? loadAssignedLeads : loadUnassignedLeads,
    choose: (leads) =>
      leads.filter(
        ({ lead, assignedTo }) =>
          isFound(search, lead.name, lead.fullName, assignedTo) &&
          hasStatus(lead, search.filter) &&
          passesEvFilter(evFilter, lead),
      ),
    // Whoever shows the long list of assigned leads tells it when to ask.
    news: listType === 'unassigned' ? ['assign'] : [],
    isGone: isAssigned,
  })
}

/** The leads that nobody has yet, to be ticked: their ids are checked in the list. */
export function getCustomerLeads(search: SearchKeywordBean): ServerListBloc<LeadCustomerBean> {
  const list = new ServerListBloc<LeadCustomerBean>({
    load: () =>
      read(LeadService.getUnAssignedLeadsList(), (records, models) =>
        records.map((record) => ({ kind: 'LeadCustomerBean', lead: leadOf(record, models) })),
      ),
    choose: (leads) => leads.filter(({ lead }) => isFound(search, lead.name, lead.fullName)),
    news: ['assign'],
    isGone: isAssigned,
  })
  list.onLoadComplete = () =>
    untickGone(
      list,
      list.rows.map(({ lead }) => lead.id),
    )
  return list
}

// The list of assigned leads may take a minute: only for a lead that is missing among the unassigned ones it is asked for.

/** A lead as the server has it by now, whether anybody has it or not. */
export async function getLead(leadId: string): Promise<LeadBean | null> {
  const findIn = ({ data }: DataResult<LeadBean[]>) => data?.find(({ lead }) => lead.id === leadId) ?? null
  const unassigned = await loadUnassignedLeads()
  if (!unassigned.success) return null
  return findIn(unassigned) ?? findIn(await loadAssignedLeads())
}

/** Who has the leads by now. */
export const askAdvisersOfLeads: AskAdvisers = async (leadIds) => {
  const unassigned = recordsOf(await LeadService.getUnAssignedLeadsList())
  if (!unassigned.data) return failed(unassigned.message)
  const waiting = new Map(unassigned.data.map(({ leadId }) => [leadId, null]))
  if (leadIds.every((id) => waiting.has(id))) return succeeded(waiting)
  const assigned = recordsOf(await LeadService.getAssignedLeadsList())
  if (!assigned.data) return failed(assigned.message)
  const given = assigned.data.map(({ leadId, salesPersonId }) => [leadId, salesPersonId] as const)
  return succeeded(new Map([...given, ...waiting]))
}

function loadUnassignedLeads(): Promise<DataResult<LeadBean[]>> {
  return read(LeadService.getUnAssignedLeadsList(), (records, models) =>
    [...records]
      .sort((one, other) => compareTexts(firstNameOf(one), firstNameOf(other)))
      .map((record) => ({ kind: 'LeadBean', lead: leadOf(record, models), assignedTo: null })),
  )
}

async function loadAssignedLeads(): Promise<DataResult<LeadBean[]>> {
  // An adviser may be new. Without the server's news, those count whom the device knows.
  const synchronised = wasFilled(SADBEnt) ? unlessSlow(SyncBloc.syncSA()) : SyncBloc.syncSA()
  const leads = await read<LeadBean>(LeadService.getAssignedLeadsList(), async (records, models) => {
    await synchronised
    const advisers = new Map((await readRows(SyncServiceDB.getSAList())).map((row) => [row.userId, row.profile]))
    return records
      .filter(({ salesPersonId }) => advisers.has(salesPersonId))
      .sort((one, other) => Number(other.assignedDate) - Number(one.assignedDate))
      .map((record) => ({
        kind: 'LeadBean',
        lead: leadOf(record, models),
        assignedTo: advisers.get(record.salesPersonId)?.name ?? '',
      }))
  })
  const news = await synchronised
  return news?.success === false && !wasFilled(SADBEnt) ? failed(news.message) : leads
}

/** Turns the server's records into what a list shows. */
async function read<Bean>(
  call: Promise<DataResult<LeadCustomerAssignResponse>>,
  toBeans: (records: readonly LeadCustomerAssign[], models: ModelNames) => Bean[] | Promise<Bean[]>,
): Promise<DataResult<Bean[]>> {
  const { message, data } = recordsOf(await call)
  return data ? succeeded(await toBeans(data, await loadModelNames())) : failed(message)
}

/** An answer without a list has failed, whatever it says. */
function recordsOf(answer: DataResult<LeadCustomerAssignResponse>): DataResult<LeadCustomerAssign[]> {
  const { success, message, data } = answer
  return data?.customerLead ? succeeded(data.customerLead) : failed(success ? null : message)
}

/** Whether somebody has got the lead just now. */
export function isAssigned({ lead }: LeadBean | LeadCustomerBean, { code, source, data }: QELBusEventData): boolean {
  return code === 'assign' && source === ASSIGNED.LEADS && (data === 'ALL' || data.includes(lead.id))
}

const firstNameOf = ({ firstName, callingName }: LeadCustomerAssign) => firstName || callingName

/** A status has two codes where people read only one. */
function hasStatus({ status }: ContactDetailBean, choice: string | null): boolean {
  return !choice || match(choice, 'all') || status.display === leadStatusFromString(choice).display
}
