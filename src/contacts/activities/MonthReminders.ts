import { isToday } from 'date-fns'
import { observable, runInAction } from 'mobx'
import { EventDBEnt } from '../../db/calendar'
import { LeadActivityDBEnt } from '../../db/contacts'
import { inStep } from '../../sync/inStep'
import { SyncBloc } from '../../sync/SyncBloc'
import { SyncedListBloc } from '../../sync/SyncedListBloc'
import { contactTables } from '../contactTables'
import { synchroniseContacts } from '../synchroniseContacts'
import { getThisMonth, isSameMonth, type MonthSearchBean } from './MonthSearchBean'
import { getReminderList } from './ReminderBloc'
import { getGroupedReminderList, type ReminderListBean } from './ReminderListBean'

/** The present month by its days. */
export const getReminderGroups = () => new MonthReminders()

/**
 * A month by its days. Who has chosen no other month follows the clock into the next one, and from day to day as long as
 * they have not scrolled elsewhere.
 */
export class MonthReminders extends SyncedListBloc<ReminderListBean> {
  private readonly shown = observable.box(getThisMonth(), { deep: false })
  private followsClock = true
  private shownOn = new Date()

  constructor() {
    super({
      tables: [EventDBEnt, LeadActivityDBEnt, ...contactTables()],
      news: ['REFRESH_EVENTS'],
      read: async () => getGroupedReminderList(await getReminderList(this.month.month, this.month.year)),
      choose: (days) => days,
      synchronise: () => inStep(SyncBloc.syncEvents(), SyncBloc.syncLeadActivities(), synchroniseContacts()),
      opensWithHome: true,
    })
  }

  get month(): MonthSearchBean {
    return this.shown.get()
  }

  /** Shows what the device has of another month, and asks the server behind it. */
  async showMonth(month: MonthSearchBean): Promise<boolean> {
    this.shownOn = new Date()
    this.followsClock = isSameMonth(month, getThisMonth())
    runInAction(() => this.shown.set(month))
    if (!this.wasFilled()) {
      // Whether the month has anything, only the server may know: until then it is neither empty nor like the one before.
      this.clear()
      return this.reload()
    }
    const isDone = await super.askAgain()
    this.chooseAgain() // from where the month begins for the user
    return isDone
  }

  override askAgain(): Promise<boolean> {
    const today = getThisMonth()
    const stays = this.isMoved ? isSameMonth(this.month, today) : isToday(this.shownOn)
    return this.followsClock && !stays ? this.showMonth(today) : super.askAgain()
  }
}
