import { makeAutoObservable, observableRef } from 'mobx'
import { ALL_VEHICLES, type DashboardEvFilterBean, WITHOUT_EV } from '../../model/DashboardEvFilterBean'
import type { DashboardMonthBean } from '../../model/DashboardMonthBean'
import { ALL_DEALERS, getDashboardMonthList } from './DashboardBloc'
import type { HomeUser } from './homeContent'

/** What the user has chosen at home. It goes along to every list behind a figure. */
export class HomeChoice {
  /** When the user came to the page: the greeting and the months follow it. */
  now = new Date()
  evFilter: DashboardEvFilterBean
  /** Of the head office's managers. It is no choice of cars, and is never sent as one. */
  dealer = ALL_DEALERS
  /** Null stands for this month, whichever that is. */
  private earlierMonth: DashboardMonthBean | null = null
  private readonly firstEvFilter: DashboardEvFilterBean

  constructor({ scope, isHeadOffice, sellsElectricCars }: HomeUser) {
    const seesAllCars = isHeadOffice || sellsElectricCars || scope === 'DEALERS' || scope === 'COUNTRY'
    this.firstEvFilter = seesAllCars ? ALL_VEHICLES : WITHOUT_EV
    this.evFilter = this.firstEvFilter
    makeAutoObservable<this, 'earlierMonth' | 'firstEvFilter'>(this, {
      now: observableRef,
      evFilter: observableRef,
      dealer: observableRef,
      earlierMonth: observableRef,
      firstEvFilter: false,
    })
  }

  get months(): readonly DashboardMonthBean[] {
    return getDashboardMonthList(this.now)
  }

  get month(): DashboardMonthBean {
    return this.earlierMonth ?? (this.months[0] as DashboardMonthBean)
  }

  set month(month: DashboardMonthBean) {
    this.earlierMonth = month.month === this.months[0]?.month ? null : month
  }

  /** Another month may have begun while the app was open. */
  followClock(): void {
    this.now = new Date()
  }

  reset(): void {
    this.followClock()
    this.earlierMonth = null
    this.evFilter = this.firstEvFilter
    this.dealer = ALL_DEALERS
  }
}
