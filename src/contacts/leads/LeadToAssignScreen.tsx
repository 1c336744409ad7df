import { useSearchedList } from '../../widgets/lists/useSearchedList'
import { AssignSelectionScreen } from './AssignSelectionScreen'
import { getCustomerLeads } from './leadLists'
import { useAssignedLeads } from './useAssignedLeads'

/** The new leads, of which a manager assigns several at once. */
export function LeadToAssignScreen() {
  const { list, search } = useSearchedList(getCustomerLeads)
  useAssignedLeads(list)
  return (
    <AssignSelectionScreen
      kind="lead"
      screenCode="LeadToAssign"
      list={list}
      idOf={({ lead }) => lead.id}
      search={search}
      emptyText="No leads to display"
      askAgain={() => list.askAgain()}
    />
  )
}
