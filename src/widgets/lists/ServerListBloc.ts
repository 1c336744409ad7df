import { runInAction } from 'mobx'
import { type DataResult, failed, succeeded } from '../../qel/core/DataResult'
import { onlyNewest } from '../../qel/core/onlyNewest'
import type { BusCode, QELBusEventData } from '../../qel/core/QELBusEvent'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'

interface Source<Bean> {
  /** Asks the server for all rows. */
  readonly load: () => Promise<DataResult<readonly Bean[]>>
  /** Searches and filters them. */
  readonly choose: (rows: readonly Bean[]) => readonly Bean[]
  /** On what events it asks again. */
  readonly news?: readonly BusCode[]
  /** Whether a row is surely gone by such an event: it leaves at once, before the server has answered. */
  readonly isGone?: (row: Bean, news: QELBusEventData) => boolean
}

/** A list that only the server has. Each load asks it anew; a search works on the rows at hand. */
export class ServerListBloc<Bean extends QELListBean> extends QELListViewBloc<Bean> {
  /** What the server has, also what a search hides. */
  rows: readonly Bean[] = []
  private readonly source: Source<Bean>
  private readonly startCall = onlyNewest()

  constructor(source: Source<Bean>) {
    super(async () => {
      const { success, message } = await this.askServer()
      return { data: source.choose(this.rows), success, message: message ?? '' }
    })
    this.source = source
  }

  /** Searches and filters the rows at hand anew. */
  chooseAgain(): void {
    this.fill(this.source.choose(this.rows))
  }

  override hear(news: QELBusEventData): void {
    if (!this.source.news?.includes(news.code)) return
    this.drop(news)
    this.askAgain()
  }

  /** The others keep their places. */
  private drop(news: QELBusEventData): void {
    const { isGone } = this.source
    if (!isGone) return
    const stays = (row: Bean) => !isGone(row, news)
    this.rows = this.rows.filter(stays)
    runInAction(() => {
      this.items = this.items.filter(stays)
    })
  }

  private async askServer(): Promise<DataResult> {
    const isNewest = this.startCall()
    const { success, message, data } = await this.source.load()
    if (!success || !data) return failed(message)
    if (isNewest()) this.rows = data
    return succeeded()
  }
}
