import { AppDatabase, database } from '../../../src/db/AppDatabase'
import { BookingDraftDBEnt } from '../../../src/db/bookings'
import { LeadCustomerDBEnt } from '../../../src/db/contacts'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'

const tables = {
  /** Whose data the device holds, by their user ids. */
  async owners(): Promise<(string | null)[]> {
    const contacts = (await database().getList(LeadCustomerDBEnt)) ?? []
    const drafts = (await database().getList(BookingDraftDBEnt)) ?? []
    return [...new Set([...contacts, ...drafts].map(({ salesPersonId }) => salesPersonId))]
  },

  /** Leaves a booking that was never sent. */
  leaveDraft: (salesPersonId: string) =>
    database().save(BookingDraftDBEnt, BookingDraftDBEnt.newInstance({ salesPersonId })),
}
export type Tables = typeof tables

async function open() {
  await QELSharedPref.build()
  const { success, message } = await QELDatabase.build(AppDatabase)
  if (!success) throw new Error(message ?? '')
  return tables
}

Object.assign(window, { tables: open() })
