import type { SABean } from '../../model/SABean'
import type { Screens } from '../../screens'
import { AppScreen } from '../../widgets/bars/AppScreen'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { finishScreen } from '../../widgets/dialogs/finishScreen'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListPage } from '../../widgets/lists/AppListPage'
import { useSearchedList } from '../../widgets/lists/useSearchedList'
import { showConfirmAssign, titleOfAll } from './assignDialogs'
import { getSAListing } from './getSAListing'

/** Where a manager picks the adviser who gets leads or pre-bookings. */
export function ListingSAAssignScreen({ kind, items }: Screens['ListingSAAssign']) {
  const { list, search } = useSearchedList(getSAListing)

  const pick = (adviser: SABean) => finishScreen(() => showConfirmAssign(kind, items, adviser))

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
