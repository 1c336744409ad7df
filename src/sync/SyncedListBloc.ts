import { observable, runInAction } from 'mobx'
import type { DataResult } from '../qel/core/DataResult'
import type { BusCode, QELBusEventData } from '../qel/core/QELBusEvent'
import type { AnyTable } from '../qel/database/QELDBEntityMapper'
import type { QELListBean } from '../qel/ui/QELListItemRepository'
import { type QELListLoad, QELListViewBloc } from '../qel/ui/QELListViewBloc'
import { bringsRowsOf } from './bringsRowsOf'
import { whileOpening } from './synchronise'
import { wasFilled } from './wasFilled'

interface Source<Row, Bean> {
  /** What the rows are read from. */
  readonly tables: readonly AnyTable[]
  /** On what events it reads them again, beside those that tell of the server's rows. */
  readonly news?: readonly BusCode[]
  /** Reads all rows from the device, and asks no server. */
  readonly read: () => Promise<readonly Row[]>
  /** Searches, filters and sorts them. */
  readonly choose: (rows: readonly Row[]) => readonly Bean[]
  /** Brings the tables up to date. */
  readonly synchronise: () => Promise<DataResult>
  /** It stands on a tab beside the home page. */
  readonly opensWithHome?: boolean
  /** Home, or the page around it, has the tables brought up to date when the user comes back. */
  readonly comesBackWithPage?: boolean
}

/**
 * A list of what the device's tables hold: it is there at once, and the server is asked behind it. Pulling it down waits
 * for the server. It follows its tables as long as its screen is open.
 */
export class SyncedListBloc<Bean extends QELListBean, Row = Bean> extends QELListViewBloc<Bean> {
  /** What the tables hold, also what a search hides. */
  rows: readonly Row[] = []
  private readonly source: Source<Row, Bean>
  private newestRead: Promise<readonly Row[]> | null = null
  /** The newest synchronisation that it has asked for. */
  private answer: Promise<DataResult> | null = null
  private readonly hasFailed = observable.box(false)
  /** The synchronisation that a load waits for before it reads. */
  private waiting: Promise<DataResult> | null = null

  constructor(source: Source<Row, Bean>) {
    super(async (load) => {
      const { success, message } = await this.bringRows(load)
      return { data: source.choose(this.rows), success, message: message ?? '' }
    })
    this.source = source
  }

  override get isIncomplete(): boolean {
    // `wasFilled` is not observable, and need not be: what it says changes only as records come.
    return this.items.length > 0 && this.hasFailed.get() && !this.wasFilled()
  }

  override hear(news: QELBusEventData): void {
    if (bringsRowsOf(this.source.tables, news) || this.source.news?.includes(news.code)) this.onSynced()
  }

  override askAgain(): Promise<boolean> {
    return this.source.comesBackWithPage ? this.readAgain() : super.askAgain()
  }

  /** Shows what the device has by now, with no sign of it, and asks no server. */
  readAgain(): Promise<boolean> {
    return this.load('READING')
  }

  /** The tables have other rows now. */
  onSynced(): void {
    // What an empty list waits for may by now be no more than the changes since these rows.
    if (!this.waiting || (this.items.length === 0 && this.wasFilled())) this.readAgain()
  }

  /** Searches and filters the rows at hand anew. */
  chooseAgain(): void {
    this.fill(this.source.choose(this.rows))
  }

  private async bringRows(load: QELListLoad): Promise<Pick<DataResult, 'success' | 'message'>> {
    const { opensWithHome, synchronise } = this.source
    if (load === 'REFRESHING') {
      const result = await this.waitFor(this.ask(synchronise()))
      await this.readRows()
      return result
    }
    const read = this.readRows()
    const open = () => (load === 'LOADING' && opensWithHome ? whileOpening(synchronise) : synchronise())
    // Asked after that, since news that come meanwhile would have all rows read twice before any shows.
    if (load !== 'READING') this.ask(read.then(open))
    await read
    // Tables that were never filled are empty, too: only the server knows whether there is nothing. A load that does not ask
    // it goes by the answer to the one before.
    if (this.answer && this.rows.length === 0 && !this.wasFilled()) {
      // Where a list is read from several tables, the rows of the first one to come may still leave it empty.
      const result = await this.waitFor(this.answer)
      await this.readRows()
      if (this.rows.length === 0) return result
    } else if (this.waiting) {
      // The load that waits is overtaken by this one, and will not show what comes.
      const showNews = () => this.readAgain()
      this.waiting.then(showNews, showNews)
    }
    return { success: true, message: null }
  }

  /** Whether all of its tables have had the server's rows. */
  protected wasFilled(): boolean {
    return wasFilled(...this.source.tables)
  }

  private ask(answer: Promise<DataResult>): Promise<DataResult> {
    this.answer = answer
    const note = (hasFailed: boolean) => {
      if (answer === this.answer) runInAction(() => this.hasFailed.set(hasFailed))
    }
    answer.then(
      ({ success }) => note(!success),
      () => note(true),
    )
    return answer
  }

  private async waitFor(synchronised: Promise<DataResult>): Promise<DataResult> {
    this.waiting = synchronised
    try {
      return await synchronised
    } finally {
      if (this.waiting === synchronised) this.waiting = null
    }
  }

  /** Who is overtaken by a newer reading waits for its rows. */
  private async readRows(): Promise<void> {
    let read = this.source.read()
    this.newestRead = read
    let rows = await read
    while (read !== this.newestRead) {
      read = this.newestRead
      rows = await read
    }
    this.rows = rows
  }
}
