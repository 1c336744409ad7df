import { observer } from 'mobx-react-lite'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import type { PreBookingType } from '../../model/PreBookingType'
import { match } from '../../qel/core/QELStringUtil'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import { useBusEvent } from '../../qel/ui/useBusEvent'
import { useSyncedList } from '../../sync/useSyncedList'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppRedButton } from '../../widgets/buttons/AppRedButton'
import layout from '../../widgets/layout.module.css'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../../widgets/lists/ServerListPlaceholder'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import styles from './AssignPreBookingList.module.css'
import { FOUND, getPreBookings, syncPreBookings } from './preBookingLists'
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
  useSyncedList(list)
  useBusEvent(({ source }) => {
    // Asked for once: all lists read again when the answer has come.
    if (!isAssigned && match(source, 'AssignedPreBook')) syncPreBookings()
  })

  return (
    <main className={layout.listPage}>
      <QELAnimatedHeaderList
        bloc={list}
        label={isAssigned ? 'Assigned Pre-Bookings' : 'Pre-Bookings'}
        swipeRefresh
        middleDivider={12}
        header={
          <div className={layout.listHeader}>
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
          </div>
        }
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<ServerListPlaceholder bloc={list} text="No pre-bookings to display" />}
        onItemClick={showPreBooking}
      />
    </main>
  )
})
