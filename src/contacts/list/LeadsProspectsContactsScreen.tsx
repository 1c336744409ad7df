import { useState } from 'react'
import { getFilterStatus, getSALeadsFilterStatus, getUnassignedStatusFilters } from '../../masterdata/contactFilters'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { AppFilterBean } from '../../model/AppFilterBean'
import type { CustomerType } from '../../model/CustomerType'
import { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { QELAnimatedHeaderList } from '../../qel/ui/QELAnimatedHeaderList'
import { QELScreen } from '../../qel/ui/QELScreen'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import type { Screens } from '../../screens'
import { useSyncedList } from '../../sync/useSyncedList'
import { BackToolbar } from '../../widgets/bars/BackToolbar'
import { SearchToolbar } from '../../widgets/bars/SearchToolbar'
import { overlay } from '../../widgets/dialogs/ViewBloc'
import { showAppFilterDialog } from '../../widgets/filters/AppFilterDialog'
import { CustomDropdown } from '../../widgets/filters/CustomDropdown'
import layout from '../../widgets/layout.module.css'
import { AppEmptyPlaceholder } from '../../widgets/lists/AppEmptyPlaceholder'
import { AppListHead } from '../../widgets/lists/AppListHead'
import { AppListShownAllIndicator } from '../../widgets/lists/AppListShownAllIndicator'
import { showContactDetail } from '../detail/showContactDetail'
import { getContactsFilter } from './getContactsFilter'
import { getLeadsProspectsContacts } from './getLeadsProspectsContacts'
import styles from './LeadsProspectsContactsScreen.module.css'

type Opening = Screens['LeadsProspectsContacts']

/** What a list is called, and which statuses can be chosen above it. */
const TYPES: Record<CustomerType, { title: string; statuses: () => AppDropdownSelectionBean[] }> = {
  CONTACT: { title: 'Contacts', statuses: getFilterStatus },
  LEAD: { title: 'Leads', statuses: getSALeadsFilterStatus },
  PROSPECT: { title: 'Prospects', statuses: getUnassignedStatusFilters },
  TESTDRIVE: { title: "Sales Advisor's Test Drive", statuses: getUnassignedStatusFilters },
}

/** The adviser's contacts as a tab of the home screen, or those that a figure of the dashboard counts. */
export function LeadsProspectsContactsScreen(opening: Opening) {
  if (opening.customerType === 'CONTACT') return <Contacts {...opening} />
  return (
    <QELScreen screenCode="LeadsProspectsContacts" overlayStyle={overlay}>
      <BackToolbar light title={TYPES[opening.customerType].title} />
      <Contacts {...opening} />
    </QELScreen>
  )
}

function Contacts(opening: Opening) {
  const { title, statuses } = TYPES[opening.customerType]
  const [{ list, search, openFilters, showStatus }] = useState(() => {
    const wanted = new SearchKeywordBean<AppFilterBean[]>()
    const list = getLeadsProspectsContacts(wanted, opening)
    const showOthers = (change: Partial<typeof wanted>) => {
      Object.assign(wanted, change)
      list.chooseAgain()
    }
    const search = new QELSearchTextController((keyword) => showOthers({ keyword }))
    const openFilters = async () => {
      wanted.filterValue ??= await getContactsFilter()
      showAppFilterDialog({
        title: 'Contacts',
        filters: wanted.filterValue,
        onDone: (filterValue) => showOthers({ filterValue }),
        onReset: async () => showOthers({ filterValue: await getContactsFilter() }),
      })
    }
    return { list, search, openFilters, showStatus: (filter: string | null) => showOthers({ filter }) }
  })
  const [entries] = useState(statuses)
  const [status, setStatus] = useState(entries[0] ?? null)
  useSyncedList(list)

  return (
    <div className={styles.list}>
      <QELAnimatedHeaderList
        bloc={list}
        label={title}
        swipeRefresh
        middleDivider={12}
        header={
          <div className={layout.listHeader}>
            <SearchToolbar controller={search} placeholder="Search for Contact Name" />
            <CustomDropdown
              label="Status"
              list={entries}
              value={status}
              onChange={(entry) => {
                setStatus(entry)
                showStatus(entry.value)
              }}
            />
            <AppListHead bloc={list} title={title} onFilter={openFilters} />
          </div>
        }
        fixedLastItem={<AppListShownAllIndicator />}
        placeHolder={<AppEmptyPlaceholder text="No contacts to display" />}
        onItemClick={({ id }) => showContactDetail(id)}
      />
    </div>
  )
}
