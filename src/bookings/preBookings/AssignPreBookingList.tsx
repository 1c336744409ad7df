import { observer } from 'mobx-react-lite'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import type { PreBookingType } from '../../model/PreBookingType'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import styles from './AssignPreBookingList.module.css'
import { FOUND, getPreBookings } from './preBookingLists'
import { showPreBooking } from './showPreBooking'

interface AssignPreBookingListProps {
  readonly type: PreBookingType
  readonly evFilter?: DashboardEvFilterBean
  /** Whether it can be searched, and handed out from. */
  readonly managerMode?: boolean
}

/** The pre-bookings that nobody has yet, or those that advisers have. */
export const AssignPreBookingList = observer(function AssignPreBookingList(props: AssignPreBookingListProps) {
  const { type, evFilter, managerMode = false } = props
  const isAssigned = type === 'ASSIGNED'
  const { list, search } = useSearchedList((wanted) => getPreBookings(type, wanted, evFilter))

  return (
    <AppListPage
      bloc={list}
      label={isAssigned ? 'Assigned Pre-Bookings' : 'Pre-Bookings'}
      emptyText="No pre-bookings to display"
      onItemClick={showPreBooking}
    >
      {managerMode && (
        <SearchToolbar
          controller={search}
          placeholder={isAssigned ? 'Search for Client Name' : 'Search for Client / Sales Advisor Name'}
        />
      )}
      {managerMode && !isAssigned && (
        <AppRedButton
          className={styles.assign}
          disabled={!list.configMap.get(FOUND)}
          onPress={() => QELNavigator.push('PreBookingToAssign')}
        >
          Assign Pre-Booking
        </AppRedButton>
      )}
      <AppListHead
        bloc={list}
        label={isAssigned ? 'Showing:' : 'Not Yet Assigned:'}
        title={isAssigned ? 'Assigned Pre-bookings' : 'Pre-bookings'}
      />
    </AppListPage>
  )
})
