import { type CorporateLeadCustomer, CorporateLeadCustomerEnt } from '../api/CorporateLeadCustomer'
import { type LeadCustomer, LeadCustomerEnt } from '../api/LeadCustomer'
import { SyncServiceDB } from '../db/SyncServiceDB'
import type { LeadStatusType } from '../model/LeadStatusType'
import { type DataResult, failed } from '../qel/core/DataResult'
import { SyncBloc } from '../sync/SyncBloc'

// The device shows a change once the server has it: its answer brings the changed row.

/** A reason goes with the status of somebody who is not interested. */
export function changeLeadStatus(leadId: string, status: LeadStatusType, reason: string | null): Promise<DataResult> {
  const change = { leadStatus: status.value, notInterestedReason: reason }
  return changeContact(leadId, change, { prospectStatusValue: status.prospectValue })
}

/** The outcome is "Completed" or "Not Interested". */
export function changeLeadTestDriveStatus(leadId: string, testDriveStatus: string): Promise<DataResult> {
  return changeContact(leadId, { testDriveStatus })
}

export function deleteContact(leadId: string): Promise<DataResult> {
  return changeContact(leadId, { status: '0' })
}

async function changeContact(
  leadId: string,
  change: Partial<LeadCustomer & CorporateLeadCustomer>,
  changeOfPerson: Partial<LeadCustomer> = {},
): Promise<DataResult> {
  const person = await SyncServiceDB.getLeadCustomerById(leadId)
  if (person?.status === '1') return changePerson(leadId, (newest) => ({ ...newest, ...change, ...changeOfPerson }))
  const company = await SyncServiceDB.getCorporateCustomerById(leadId)
  if (company?.status === '1') return changeCompany(leadId, (newest) => ({ ...newest, ...change }))
  return failed('Contact not found')
}

/** Sends the whole row with a change laid over it. */
export function changePerson(leadId: string, change: (newest: LeadCustomer) => LeadCustomer): Promise<DataResult> {
  return changeNewest(
    () => SyncServiceDB.getLeadCustomerById(leadId),
    (row) => SyncBloc.syncLeadCustomers(row && { newLeads: [change(LeadCustomerEnt.newInstance(row))] }),
  )
}

/** The same for a company. */
export function changeCompany(
  leadId: string,
  change: (newest: CorporateLeadCustomer) => CorporateLeadCustomer,
): Promise<DataResult> {
  return changeNewest(
    () => SyncServiceDB.getCorporateCustomerById(leadId),
    (row) => SyncBloc.syncCorporateCustomers(row && { newLeads: [change(CorporateLeadCustomerEnt.newInstance(row))] }),
  )
}

/** The row goes up whole, so what others have changed in it meanwhile is fetched first, or it would be undone. */
async function changeNewest<Row extends { readonly status: string | null }>(
  read: () => Promise<Row | null>,
  synchronise: (row?: Row) => Promise<DataResult>,
): Promise<DataResult> {
  const news = await synchronise()
  if (!news.success) return news
  const newest = await read()
  if (newest?.status === '1') return synchronise(newest)
  // A deleted contact stays on the device.
  return failed(newest ? 'Contact not found' : 'This contact was given to somebody else meanwhile.')
}
