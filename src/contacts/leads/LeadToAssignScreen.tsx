import { useSearchedList } from '../../widgets/lists/useSearchedList'
import { AssignSelectionScreen } from './AssignSelectionScreen'
import { askAdvisersOfLeads, getCustomerLeads } from './leadLists'

/** The new leads, of which a manager assigns several at once. */
export function LeadToAssignScreen() {
  const { list, search } = useSearchedList(getCustomerLeads)
  return (
    <AssignSelectionScreen
      kind="lead"
      askAdvisers={askAdvisersOfLeads}
      screenCode="LeadToAssign"
      list={list}
      idOf={({ lead }) => lead.id}
      search={search}
      emptyText="No leads to display"
      askAgain={() => list.askAgain()}
    />
  )
}
