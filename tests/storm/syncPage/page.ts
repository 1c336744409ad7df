import { LeadCustomerEnt } from '../../../src/api/LeadCustomer'
import { SyncService } from '../../../src/api/SyncService'
import * as requests from '../../../src/api/synchronisation'
import { AppDatabase, database } from '../../../src/db/AppDatabase'
import type { DataResult } from '../../../src/qel/core/DataResult'
import { QELBusEvent } from '../../../src/qel/core/QELBusEvent'
import { BuildType, loadConfigs } from '../../../src/qel/core/QELGlobalConfig'
import { QELSharedPref } from '../../../src/qel/core/QELSharedPref'
import { QELDatabase } from '../../../src/qel/database/QELDatabase'
import { toSQL } from '../../../src/qel/database/QELDBEntityMapper'
import { clearData, fetchLogin, isLoggedIn } from '../../../src/session/AuthenticationBloc'
import { SyncBloc } from '../../../src/sync/SyncBloc'
import { getQuickProfile } from '../../../src/user/UserBloc'

interface Group {
  readonly run: (options?: { clear?: boolean }) => Promise<DataResult>
  /** Asks the server for everything. */
  readonly load: () => Promise<DataResult<object>>
  /** The lists of the answer, each with the name of its table. */
  readonly lists: Readonly<Record<string, string>>
}

const everything = { lastSyncDate: null }
const groups = {
  masterData: {
    run: SyncBloc.syncAllMasterData,
    load: () => SyncService.syncMasterData(everything),
    lists: {
      modelGroups: 'ModelGroup',
      modelTypes: 'ModelType',
      prices: 'Price',
      accessories: 'Accessory',
      colors: 'Color',
      priceTypes: 'PriceType',
      cities: 'City',
      configs: 'Config',
      countryCodes: 'CountryCodeDB',
      postcodeMaps: 'PostcodeMapping',
      brandModels: 'BrandModel',
    },
  },
  specifications: {
    run: SyncBloc.syncModelSpecs,
    load: SyncService.syncModelSpecs,
    lists: { specGroups: 'SpecGroup', specFields: 'SpecField', specValues: 'SpecValue' },
  },
  advisers: { run: SyncBloc.syncSA, load: SyncService.syncSA, lists: { saList: 'SalesAdvisor' } },
  contacts: {
    run: SyncBloc.syncLeadCustomers,
    load: () => SyncService.syncLeadsCustomers(requests.LeadCustomerRequestEnt.newInstance({ leadsCustomers: [] })),
    lists: { leadsCustomers: 'LeadCustomer' },
  },
  companies: {
    run: () => SyncBloc.syncCorporateCustomers(),
    load: () => SyncService.syncCorporateLeadsCustomers({ ...everything, leadsCustomers: [] }),
    lists: { leadsCustomers: 'CorporateLeadCustomerDB' },
  },
  activities: {
    run: () => SyncBloc.syncLeadActivities(),
    load: () => SyncService.syncLeadActivities({ ...everything, leadActivities: [] }),
    lists: { leadActivities: 'LeadActivity', corporateLeadActivities: 'LeadActivity' },
  },
  interests: {
    run: () => SyncBloc.syncLeadInterests(),
    load: () => SyncService.syncLeadInterests({ ...everything, leadInterests: [] }),
    lists: { leadInterests: 'LeadInterest', corporateLeadInterests: 'LeadInterest' },
  },
  bookings: {
    run: SyncBloc.syncNormalBooking,
    load: () => SyncService.syncNormalBooking({ ...everything, bookings: null }),
    lists: { bookings: 'BookingDB' },
  },
  notifications: {
    run: SyncBloc.syncNotifications,
    load: () => SyncService.syncNotifications(everything),
    lists: { memos: 'Memo', announcements: 'Announcement' },
  },
  events: { run: SyncBloc.syncEvents, load: () => SyncService.syncEvents(null), lists: { events: 'Event' } },
} satisfies Record<string, Group>
export type GroupName = keyof typeof groups

/** Columns that hold something else on the device than on the server. */
const OWN = ['isRead', 'bookingFee', 'ePaymentAmount', 'dealerTaxIndicator', 'priceStructure', 'specialSalesCat']

/** What the tables of a group and the server do not have in common. */
async function differencesOf({ lists }: Group, data: object | null): Promise<string[]> {
  const differences: string[] = []
  for (const name of new Set(Object.values(lists))) {
    const table = AppDatabase.entities.find(({ entityName }) => entityName === name)
    if (!table) throw new Error(`There is no table ${name}`)
    const sources = Object.keys(lists).filter((list) => lists[list] === name)
    const records = sources.flatMap((list) => [
      ...((data as Record<string, Iterable<Record<string, unknown>>>)[list] ?? []),
    ])
    const columns = table.columns.filter((column) => !OWN.includes(column) && column in (records[0] ?? {}))
    const textsOf = (rows: Record<string, unknown>[]) =>
      // A deleted row may stay, as deleted.
      rows
        .filter(({ status }) => status !== '0')
        .map((row) => JSON.stringify(columns.map((column) => toSQL(table.column(column), row[column]))))
    const [wanted, found] = [textsOf(records), textsOf((await database().getList(table)) ?? [])]
    const missing = wanted.filter((text) => !found.includes(text))
    const tooMany = found.filter((text) => !wanted.includes(text))
    if (missing.length || tooMany.length || wanted.length !== found.length) {
      differences.push(`${name}: ${found.length} for ${wanted.length} rows, lacks ${missing[0]}, has ${tooMany[0]}`)
    }
  }
  return differences
}

/** Goes on until nothing is in the way any more. */
async function untilSuccess<T>(username: string, call: () => Promise<DataResult<T>>): Promise<T | null> {
  for (;;) {
    const { success, message, data } = await call()
    if (success) return data
    // The app then asks the user to sign in. It happens when it was ended while somebody did.
    if (message?.includes('E0010')) await storm.signIn(username)
  }
}

const storm = {
  run: (name: GroupName, clear: boolean) => (groups[name] as Group).run({ clear }),

  /** Enters a contact. False means that the user will enter it once more. */
  async enter(leadId: string): Promise<boolean> {
    const lead = LeadCustomerEnt.newInstance({ leadId, salesPersonId: getQuickProfile()?.userId, status: '1' })
    return (await SyncBloc.syncLeadCustomers({ newLeads: [lead] })).success
  },

  signIn: (username: string) => fetchLogin('Passw0rd', username),
  clearData,

  /** Brings all tables up to date, and answers what is then wrong. */
  async settle(username: string): Promise<string[]> {
    for (const { run } of Object.values(groups)) await untilSuccess(username, run)
    const differences: string[] = []
    for (const group of Object.values<Group>(groups)) {
      differences.push(...(await differencesOf(group, await untilSuccess(username, group.load))))
    }
    return differences
  },
}
export type Storm = typeof storm

async function open() {
  QELBusEvent.build()
  await QELSharedPref.build()
  await loadConfigs(BuildType.DEV)
  const { success, message } = await QELDatabase.build(AppDatabase)
  if (!success) throw new Error(message ?? '')
  await isLoggedIn()
  return storm
}

Object.assign(window, { storm: open() })
