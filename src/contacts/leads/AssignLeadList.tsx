import { observer } from 'mobx-react-lite'
import { getAssignedStatusFilters, getUnassignedStatusFilters } from '../../masterdata/contactFilters'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppStatusDropdown } from '../../widgets/filters/AppStatusDropdown'
import layout from '../../widgets/layout.module.css'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import styles from './AssignLeadList.module.css'
import { getLeads, type LeadListType } from './leadLists'
import { useAssignedLeads } from './useAssignedLeads'

interface AssignLeadListProps {
  readonly listType: LeadListType
  readonly evFilter?: DashboardEvFilterBean
}

/** The leads that nobody has yet, or those that advisers have. */
export const AssignLeadList = observer(function AssignLeadList({ listType, evFilter }: AssignLeadListProps) {
  const isAssigned = listType === 'assigned'
  const { list, search, showOthers } = useSearchedList((wanted) => getLeads(listType, wanted, evFilter))
  useAssignedLeads(list, isAssigned)

  const assign = async (id: string) => {
    const page = QELNavigator.top()
    if (await QELNavigator.pushForResult('ListingSAAssign', { kind: 'lead', items: [id] })) QELNavigator.close(page)
  }

  return (
    <div className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={list}
        label={isAssigned ? 'Assigned Leads' : 'Leads'}
        swipeRefresh
        middleDivider={12}
        itemAnimation="FADE"
        header={
          <div className={layout.listHeader}>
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
          </div>
        }
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<ServerListPlaceholder bloc={list} text="No leads to display" />}
        onItemClick={(bean, code) =>
          code === 'add' ? assign(bean.lead.id) : QELNavigator.push('LeadDetail', { lead: bean })
        }
      />
    </div>
  )
})
