import type { DashboardData } from '../../api/statistics'
import type { ListedBooking } from '../../bookings/lists/ListedBooking'
import type { ReminderBean } from '../../contacts/activities/ReminderBean'
import { getUpcomingReminders } from '../../contacts/activities/ReminderBloc'
import { contactTables } from '../../contacts/contactTables'
import type { ContactBean } from '../../contacts/list/ContactBean'
import { getRecentContacts } from '../../contacts/list/readContacts'
import { synchroniseContacts } from '../../contacts/synchroniseContacts'
import { BookingDBEnt } from '../../db/bookings'
import { CorporateLeadCustomerDBEnt, LeadActivityDBEnt, LeadCustomerDBEnt } from '../../db/contacts'
import { DealerDBEnt } from '../../db/dealers'
import type { DashboardEvFilterBean } from '../../model/DashboardEvFilterBean'
import type { DashboardMonthBean } from '../../model/DashboardMonthBean'
import { type DataResult, succeeded } from '../../qel/core/DataResult'
import type { BusCode, QELBusEventData } from '../../qel/core/QELBusEvent'
import { delay } from '../../qel/core/QELCodeUtil'
import type { AnyTable } from '../../qel/database/QELDBEntityMapper'
import { bringsRowsOf } from '../../sync/bringsRowsOf'
import { readOrAsk } from '../../sync/readOrAsk'
import { SyncBloc } from '../../sync/SyncBloc'
import { whileOpening } from '../../sync/synchronise'
import { loadNotiPref } from '../../user/notificationPreference'
import { getQuickProfile, isTMScreen } from '../../user/UserBloc'
import { FiguresBloc, type Loading } from '../figures/FiguresBloc'
import {
  fetchDashboardData,
  getDashboardEvHQList,
  getDashboardLeadCount,
  getPreBookCount,
  getQuotationCount,
  getRecentDrafts,
  getUnAssignLeadCount,
} from './DashboardBloc'
import { HomeChoice } from './HomeChoice'
import {
  choosesDealer,
  getHomeContent,
  getHomeUser,
  type HomeContent,
  type HomePart,
  type HomeUser,
} from './homeContent'

type Load = HomePart | 'FIGURES' | 'LEADS' | 'DEALERS'

const CONTACTS = [LeadCustomerDBEnt, CorporateLeadCustomerDBEnt]

/** What makes something another one: new rows in a table that it is read from, or a code on the bus. */
const CHANGES: Record<Load, { readonly tables?: readonly AnyTable[]; readonly codes?: readonly BusCode[] }> = {
  FIGURES: { codes: ['REFRESH_CONTACTS', 'REFRESH_EVENTS', 'RefreshDashboardData', 'assign'] },
  LEADS: { tables: CONTACTS },
  DEALERS: { tables: [DealerDBEnt] },
  QUOTATIONS: { codes: ['REFRESH_QUOTATION_COUNT'] },
  PRE_BOOKINGS: { tables: [BookingDBEnt] },
  NEW_LEADS: { codes: ['assign'] },
  DRAFTS: { codes: ['NewBookingDraft', 'DeleteBookingDraft'] },
  REMINDERS: { tables: [LeadActivityDBEnt, ...CONTACTS], codes: ['REFRESH_EVENTS'] },
  CONTACTS: { tables: CONTACTS },
}
/** What comes so soon after one another is one change. */
const TOGETHER = 50

/**
 * What a home page shows. The month's figures come from the server. All that the device can count is there at once, and
 * read again when its rows have changed.
 */
export class HomeBloc {
  readonly figures = new FiguresBloc<DashboardData>()
  readonly leads = new FiguresBloc<number>()
  readonly quotations = new FiguresBloc<number>()
  readonly preBookings = new FiguresBloc<number>()
  readonly newLeads = new FiguresBloc<number>()
  readonly drafts = new FiguresBloc<readonly ListedBooking[]>()
  readonly reminders = new FiguresBloc<readonly ReminderBean[]>()
  readonly contacts = new FiguresBloc<readonly ContactBean[]>()
  readonly dealers = new FiguresBloc<readonly DashboardEvFilterBean[]>()

  private readonly user = getHomeUser()
  readonly choice = new HomeChoice(this.user)
  private readonly changed = new Set<Load>()

  get scope(): HomeUser['scope'] {
    return this.user.scope
  }

  get content(): HomeContent {
    return getHomeContent(this.user, this.choice.dealer.value)
  }

  get hasFailed(): boolean {
    const { figures, leads, quotations, preBookings, newLeads, reminders, contacts } = this
    return [figures, leads, quotations, preBookings, newLeads, reminders, contacts].some(({ hasFailed }) => hasFailed)
  }

  /** Shows what is known, and asks the server behind it. The tabs beside the page bring contacts and activities. */
  async open(): Promise<void> {
    await Promise.all([this.load(this.all), whileOpening(() => this.synchronise())])
  }

  /** Waits for the server's news. Management stays with what it has chosen, everybody else goes back to this month. */
  async refresh(): Promise<boolean> {
    if (isTMScreen()) this.choice.followClock()
    else this.choice.reset()
    loadNotiPref()
    await Promise.all([this.load(this.all), this.synchronise(), this.synchroniseTabs()])
    return !this.hasFailed
  }

  async chooseMonth(month: DashboardMonthBean): Promise<void> {
    this.choice.month = month
    await this.load(['FIGURES', 'LEADS'])
  }

  async chooseCars(evFilter: DashboardEvFilterBean): Promise<void> {
    this.choice.evFilter = evFilter
    await this.load(['FIGURES', 'LEADS', 'PRE_BOOKINGS', 'NEW_LEADS'])
  }

  async chooseDealer(dealer: DashboardEvFilterBean): Promise<void> {
    this.choice.dealer = dealer
    await this.load(['FIGURES'])
  }

  /** The user comes back to the app. Time has gone on, perhaps into another month. */
  async comeBack(): Promise<void> {
    this.choice.followClock()
    await Promise.all([this.load(this.all, { isSilent: true }), this.synchronise(), this.synchroniseTabs()])
  }

  /** Loads what has changed, once for all that happens in a row. */
  onBusEvent(news: QELBusEventData): void {
    const changed = this.all.filter((load) => {
      const { tables = [], codes = [] } = CHANGES[load]
      return bringsRowsOf(tables, news) || codes.includes(news.code)
    })
    if (changed.length > 0 && this.changed.size === 0) {
      delay(TOGETHER, () => {
        const loads = [...this.changed]
        this.changed.clear()
        return this.load(loads)
      })
    }
    for (const load of changed) this.changed.add(load)
  }

  private get all(): readonly Load[] {
    const { tiles, choice, parts } = this.content
    const leads = tiles.includes('LEADS') ? (['LEADS'] as const) : []
    const dealers = choice === 'DEALER' ? (['DEALERS'] as const) : []
    return ['FIGURES', ...leads, ...dealers, ...parts]
  }

  /** What the user's page does not show is not loaded. */
  private async load(loads: readonly Load[], loading?: Loading): Promise<void> {
    const { month, evFilter, dealer } = this.choice
    const dealerCode = choosesDealer(this.user) ? dealer.value : (getQuickProfile()?.dealerCode ?? '')
    const read = <T extends number | readonly unknown[]>(
      shown: FiguresBloc<T>,
      reading: () => Promise<T>,
      tables: readonly AnyTable[] = [],
      synchronise: () => Promise<DataResult> = async () => succeeded(),
    ) =>
      shown.load(
        [month, evFilter],
        () => readOrAsk({ tables, read: reading, synchronise: () => whileOpening(synchronise) }),
        loading,
      )
    const loaders: Record<Load, () => Promise<void>> = {
      FIGURES: () =>
        this.figures.load(
          [month.month, month.year, evFilter.value, dealerCode],
          () => fetchDashboardData(dealerCode, evFilter, month),
          loading,
        ),
      QUOTATIONS: () => this.quotations.load([], getQuotationCount, loading),
      NEW_LEADS: () => this.newLeads.load([evFilter.value], () => getUnAssignLeadCount(evFilter), loading),
      LEADS: () =>
        read(this.leads, () => getDashboardLeadCount(evFilter, month), [LeadCustomerDBEnt], synchroniseContacts),
      PRE_BOOKINGS: () =>
        read(this.preBookings, () => getPreBookCount(evFilter), [BookingDBEnt], SyncBloc.syncNormalBooking),
      DEALERS: () => read(this.dealers, getDashboardEvHQList),
      DRAFTS: () => read(this.drafts, getRecentDrafts),
      REMINDERS: () => read(this.reminders, getUpcomingReminders, [LeadActivityDBEnt], SyncBloc.syncLeadActivities),
      CONTACTS: () => read(this.contacts, getRecentContacts, contactTables(), synchroniseContacts),
    }
    const shown = this.all
    await Promise.all(loads.filter((load) => shown.includes(load)).map((load) => loaders[load]()))
  }

  private async synchronise(): Promise<void> {
    const shown = this.all
    await Promise.all([
      shown.includes('PRE_BOOKINGS') && SyncBloc.syncNormalBooking(),
      shown.includes('DEALERS') && SyncBloc.syncDealer(),
    ])
  }

  /** Brings what the tabs beside the page bring when they open. */
  private async synchroniseTabs(): Promise<void> {
    if (this.content.parts.includes('CONTACTS')) {
      await Promise.all([synchroniseContacts(), SyncBloc.syncLeadActivities()])
    }
  }
}
