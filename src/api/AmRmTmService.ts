import { php } from './AppWebService'
import { AmrmtmBookingEnt, AmrmtmLeadEnt, AmrmtmProspectEnt } from './statistics'

/** What is absent is not asked for: the server then counts every month and every car. */
interface Filter {
  readonly year?: number | null
  readonly month?: number | null
  readonly evFilter?: string | null
}

interface Asker {
  readonly role: string | null
  /** Whose figures: see getReferenceId. */
  readonly referenceId: string | null
}

/** How teams and dealers do, for those who manage them. */
export const AmRmTmService = {
  getBookings: ({ bookingStatus, ...query }: Asker & Filter & { readonly bookingStatus: string }) =>
    php.get('amrmtm/getBookings', {
      params: { ...askerParams(query), bookingStatus, viewMode: 'dealer', ...filterParams(query) },
      data: AmrmtmBookingEnt,
    }),

  getProspects: (query: Asker & Filter) =>
    php.get('amrmtm/getProspects', {
      params: { ...askerParams(query), ...filterParams(query) },
      data: AmrmtmProspectEnt,
    }),

  getProspectsTestDrive: (query: Asker & Filter) =>
    php.get('amrmtm/getProspectsTestDrive', {
      params: { ...askerParams(query), ...filterParams(query) },
      data: AmrmtmProspectEnt,
    }),

  getLeadEngagement: ({ referenceId, ...filter }: Pick<Asker, 'referenceId'> & Filter) =>
    php.get('amrmtm/getLeadsForEngagementRate', {
      params: { referenceId: referenceId ?? '', ...filterParams(filter) },
      data: AmrmtmLeadEnt,
    }),
}

function askerParams({ role, referenceId }: Asker) {
  return { role: role ?? '', referenceId: referenceId ?? '' }
}

function filterParams({ year, month, evFilter }: Filter) {
  return { ...(year != null && { year }), ...(month != null && { month }), ...(evFilter && { evFilter }) }
}
