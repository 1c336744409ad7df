import { getLoggedInProfile } from '../user/UserBloc'

/** What the record of a new contact has before anything was entered. */
export async function newRecord(leadId: string) {
  const user = await getLoggedInProfile()
  return {
    leadId,
    salesPersonId: user?.userId ?? null,
    createdBy: user?.icNumber ?? null,
    createdDate: new Date(),
    leadStatus: 'HOT',
    status: '1',
    testDrivePref: false,
  }
}
