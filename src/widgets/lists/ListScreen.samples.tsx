import { LeadCustomerDBEnt } from '../../db/contacts'
import { entry } from '../../model/entry'
import { isFound } from '../../model/isFound'
import { LeadStatusType } from '../../model/LeadStatusType'
import { choiceFilter, type FilterTests, passesFilters } from '../../model/listFilters'
import { succeeded } from '../../qel/core/DataResult'
import { QELButton } from '../../qel/ui/QELButton'
import { type QELListItemProps, QELListItemRepository } from '../../qel/ui/QELListItemRepository'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { AppScreen } from '../bars/AppScreen'
import { AppTabs } from '../bars/AppTabs'
import { SearchToolbar } from '../bars/SearchToolbar'
import { toast } from '../dialogs/toast'
import { type FilteredSearch, useFilteredList } from '../filters/useFilteredList'
import { LeadStatusIcon } from '../icons/LeadStatusIcon'
import layout from '../layout.module.css'
import { AppListHead } from './AppListHead'
import { AppListPage } from './AppListPage'

export const fullWidth = true

/** Lists under tabs, each with its own search and filters. */
export function ListScreen() {
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 640, background: 'var(--card-gray)' }}>
      <AppScreen screenCode="SampleLeads" light title="Leads">
        <AppTabs
          scrollable
          tabs={[
            { title: 'Not Assigned', page: <Leads title="Not Assigned" isAssigned={false} /> },
            { title: 'Assigned', page: <Leads title="Assigned" isAssigned /> },
          ]}
        />
      </AppScreen>
    </div>
  )
}

function Leads({ title, isAssigned }: { title: string; isAssigned: boolean }) {
  const { list, search, filters } = useFilteredList({
    makeList: (wanted) => getLeads(isAssigned, wanted),
    title: 'Leads',
    getFilters: getLeadFilters,
  })
  return (
    <AppListPage bloc={list} label={title} emptyText="No leads to display" onItemClick={(lead) => toast(lead.name)}>
      <SearchToolbar controller={search} placeholder="Search for Client Name" />
      <AppListHead bloc={list} title="Leads" filters={filters} />
    </AppListPage>
  )
}

class SampleLeadBean {
  readonly kind = 'SampleLeadBean'
  readonly name: string
  readonly status: LeadStatusType

  constructor(name: string, status: LeadStatusType) {
    this.name = name
    this.status = status
  }
}

function LISampleLead({ bean, onItemClick }: QELListItemProps<SampleLeadBean>) {
  const row = { display: 'flex', gap: 12, alignItems: 'center', width: '100%', padding: 16 }
  return (
    <QELButton className={layout.card} style={row} onPress={() => onItemClick()}>
      <LeadStatusIcon status={bean.status} />
      <strong>{bean.name}</strong>
    </QELButton>
  )
}

// The app's own rows are named in AppListRepo.ts.
declare module '../../qel/ui/QELListItemRepository' {
  interface ListBeanTable {
    SampleLeadBean: SampleLeadBean
  }
}
QELListItemRepository.register({ SampleLeadBean: async () => LISampleLead })

const STATUSES = [LeadStatusType.HOT, LeadStatusType.WARM, LeadStatusType.COLD]
const NAMES = [
  'Tan Wei Ling',
  'Muhammad Danish bin Roslan',
  'Kavitha a/p Raman',
  'Nur Aina binti Zulkarnain',
  'Lim Jia Hui',
]

const getLeadFilters = async () => [
  choiceFilter('byStatus', 'By Status', [entry('all', 'All'), ...STATUSES.map(({ display }) => entry(display))]),
]

const leadFilterTests: FilterTests<SampleLeadBean> = {
  byStatus: ({ status }, { selectedValue }) => status.display === selectedValue,
}

/** Stands in a bloc, which reads the leads from the device's table. */
function getLeads(isAssigned: boolean, search: FilteredSearch) {
  return new SyncedListBloc({
    tables: [LeadCustomerDBEnt],
    read: async () => {
      const leads = NAMES.map((name, index) => new SampleLeadBean(name, STATUSES[index % 3] ?? LeadStatusType.HOT))
      return leads.slice(isAssigned ? 3 : 0)
    },
    choose: (leads) =>
      leads.filter(
        (lead) => isFound(search, lead.name) && passesFilters(lead, search.filterValue ?? [], leadFilterTests),
      ),
    synchronise: async () => succeeded(),
  })
}
