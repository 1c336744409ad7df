import { useBusEvent } from '../../qel/ui/useBusEvent'
import { ASSIGNED } from '../../sync/changeOnServer'
import type { ServerListBloc } from '../../widgets/lists/ServerListBloc'
import type { LeadBean, LeadCustomerBean } from './LeadBean'

/** Loads a list of leads anew when some were assigned. These leave the new ones at once, whatever becomes of that. */
export function useAssignedLeads(
  list: ServerListBloc<LeadBean> | ServerListBloc<LeadCustomerBean>,
  hasAdvisers = false,
) {
  useBusEvent((event) => {
    if (event.code !== 'assign' || event.source !== ASSIGNED.LEADS) return
    const { data } = event
    if (!hasAdvisers) list.drop(({ lead }) => data === 'ALL' || data.includes(lead.id))
    list.askAgain()
  })
}
