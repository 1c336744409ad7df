import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState } from 'react'
import { getAssignedStatusFilters, getUnassignedStatusFilters } from '../../masterdata/contactFilters'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { useInFront } from '../../qel/ui/InFront'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { AppStatusDropdown } from '../../widgets/filters/AppStatusDropdown'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import styles from './AssignLeadList.module.css'
import { askAdvisersOfLeads, getLeads, type LeadListType } from './leadLists'

interface AssignLeadListProps {
  readonly listType: LeadListType
  readonly evFilter?: DashboardEvFilterBean
}

/** The leads that nobody has yet, or those that advisers have. */
export const AssignLeadList = observer(function AssignLeadList({ listType, evFilter }: AssignLeadListProps) {
  const isAssigned = listType === 'assigned'
  const { list, search, showOthers } = useSearchedList((wanted) => getLeads(listType, wanted, evFilter))

  // The list of assigned leads is long: it comes anew once it is looked at. For who was away as well it would ask by itself,
  // unless it is loading by then.
  const isInFront = useInFront()
  const [isOutdated, setOutdated] = useState(false)
  useBusEvent(({ code }) => {
    if (code === 'assign' && isAssigned) setOutdated(true)
  })
  useLayoutEffect(() => {
    if (!isInFront || !isOutdated) return
    setOutdated(false)
    list.reload()
  }, [isInFront, isOutdated, list])

  const assign = (id: string) => {
    const opening = { kind: 'lead', items: [id], askAdvisers: askAdvisersOfLeads } as const
    return finishScreen(() => QELNavigator.pushForResult('ListingSAAssign', opening))
  }

  return (
    <AppListPage
      bloc={list}
      label={isAssigned ? 'Assigned Leads' : 'Leads'}
      itemAnimation="FADE"
      emptyText="No leads to display"
      onItemClick={(bean, code) =>
        code === 'add' ? assign(bean.lead.id) : QELNavigator.push('LeadDetail', { lead: bean })
      }
    >
      <SearchToolbar
        controller={search}
        placeholder={isAssigned ? 'Search for Client / Sales Advisor Name' : 'Search for Client Name'}
      />
      {!isAssigned && list.items.length > 0 && (
        <AppRedButton className={styles.assign} onPress={() => QELNavigator.push('LeadToAssign')}>
          Assign Leads
        </AppRedButton>
      )}
      <AppStatusDropdown
        getStatuses={isAssigned ? getAssignedStatusFilters : getUnassignedStatusFilters}
        showOthers={showOthers}
      />
      <AppListHead
        bloc={list}
        label={isAssigned ? 'Showing:' : 'Not Yet Assigned:'}
        title={isAssigned ? 'Assigned Leads' : 'Leads'}
      />
    </AppListPage>
  )
})
