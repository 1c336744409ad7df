import type { SABean } from '../../model/SABean'
import { QELNavigator } from '../../qel/ui/QELNavigator'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import { showConfirmAssign, titleOfAll } from './assignDialogs'
import { getSAListing } from './getSAListing'

/** Where a manager picks the adviser who gets leads or pre-bookings. */
export function ListingSAAssignScreen({ kind, items, askAdvisers }: Screens['ListingSAAssign']) {
  const { list, search } = useSearchedList(getSAListing)

  const pick = async (adviser: SABean) => {
    const screen = QELNavigator.top()
    const isDone = await showConfirmAssign(kind, items, adviser, askAdvisers)
    if (isDone !== false) QELNavigator.close(screen, isDone)
  }

  return (
    <AppScreen screenCode="ListingSAAssign" title={`Assign ${titleOfAll(kind)} To`}>
      <AppListPage
        bloc={list}
        label="Sales Advisors"
        middleDivider={8}
        emptyText="No sales advisors to display"
        onItemClick={pick}
      >
        <SearchToolbar controller={search} placeholder="Search for Sales Advisor Name" />
        <AppListHead bloc={list} label="No. of Sales Advisor:" />
      </AppListPage>
    </AppScreen>
  )
}
