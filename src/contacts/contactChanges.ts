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

/** Sends the whole stored row with the change laid over it. */
async function changeContact(
  leadId: string,
  change: Partial<LeadCustomer & CorporateLeadCustomer>,
  changeOfPerson: Partial<LeadCustomer> = {},
): Promise<DataResult> {
  const person = await SyncServiceDB.getLeadCustomerById(leadId)
  if (person?.status === '1') {
    const changed = LeadCustomerEnt.newInstance({ ...person, ...change, ...changeOfPerson })
    return SyncBloc.syncLeadCustomers({ newLeads: [changed] })
  }
  const company = await SyncServiceDB.getCorporateCustomerById(leadId)
  if (company?.status === '1') {
    return SyncBloc.syncCorporateCustomers({
      newLeads: [CorporateLeadCustomerEnt.newInstance({ ...company, ...change })],
    })
  }
  return failed('Contact not found')
}
