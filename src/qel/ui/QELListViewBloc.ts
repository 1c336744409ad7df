import { action, makeObservable, observable, observableRef, runInAction } from 'mobx'
import type { ListResult } from '../core/DataResult'
import { errorText, logQEL } from '../core/logQEL'
import { onlyNewest } from '../core/onlyNewest'
import type { QELBusEventData } from '../core/QELBusEvent'
import type { QELListBean } from './QELListItemRepository'

/**
 * Why a list loads: to be filled, or because the user pulled it down. Behind what it shows, a list asks again whoever has
 * the records, or only reads what the device has of them by now.
 */
export type QELListLoad = 'LOADING' | 'REFRESHING' | 'ASKING' | 'READING'
export type QELListLoader<Bean> = (load: QELListLoad) => Promise<ListResult<Bean>>

const PLEASE_TRY_AGAIN = 'Please try again'

/** The records of one list on a screen, with what is checked and shown around them. */
export class QELListViewBloc<Bean extends QELListBean = QELListBean> {
  items: readonly Bean[] = []
  /** What runs: a load that the list shows at its end, or one that the pulled header shows. */
  running: 'LOADING' | 'REFRESHING' | null = null
  /** Whether a first load has ended, however it ended. */
  loaded = false
  /** Why the newest load failed; null when it did not. */
  failure: string | null = null
  /** What rows have checked, by their own keys, such as the record's id. */
  readonly checkedMap = observable.map<string, unknown>({}, { deep: false })
  /** What a load tells beside its records, such as their number under "size". */
  readonly configMap = observable.map<string, unknown>({}, { deep: false })
  /** Runs when the newest load has ended, after a failure as well. */
  onLoadComplete: (() => void) | null = null
  /** When records last came into the empty list. */
  filledAt = 0
  /** Whether the user has scrolled them since. */
  isMoved = false
  private readonly loader: QELListLoader<Bean>
  private readonly startLoad = onlyNewest()

  constructor(loader: QELListLoader<Bean>) {
    this.loader = loader
    makeObservable<QELListViewBloc<Bean>, 'show'>(this, {
      items: observableRef,
      running: observable,
      loaded: observable,
      failure: observable,
      clear: action,
      fill: action,
      show: action,
    })
  }

  /** Whether the records shown are those that there are: before a list has come, none say nothing. */
  get isKnown(): boolean {
    return this.items.length > 0 || (this.loaded && this.failure === null)
  }

  /** Whether others are missing beside the records shown, since they could not be loaded. */
  get isIncomplete(): boolean {
    return false
  }

  /** A list that holds these records and no others. */
  static of<Bean extends QELListBean>(items: readonly Bean[]): QELListViewBloc<Bean> {
    return QELListViewBloc.from(async () => items)
  }

  /** A list of all that is found at each load. A load that throws has failed. */
  static from<Bean extends QELListBean>(find: () => Promise<readonly Bean[]>): QELListViewBloc<Bean> {
    return new QELListViewBloc(async () => ({ data: await find(), success: true, message: '' }))
  }

  /**
   * Loads the records anew. Those shown stay until then, and the list keeps its place: clear it first when others are
   * to come, as after a search. Answers false when the load failed.
   */
  reload(): Promise<boolean> {
    return this.load('LOADING')
  }

  /** The user pulled the list down. Does nothing while another load runs. */
  async refresh(): Promise<boolean> {
    return this.running === null && this.load('REFRESHING')
  }

  /** Loads the records anew from where they come, with no sign of it. A failure leaves everything as it was. */
  askAgain(): Promise<boolean> {
    return this.load('ASKING')
  }

  /** Called with all news of the bus as long as the list's screen is open. Lists that follow some of them override it. */
  hear(_news: QELBusEventData): void {}

  /** Shows other records from the first one on, as after a search among those at hand. */
  fill(items: readonly Bean[]): void {
    this.filledAt = performance.now()
    this.isMoved = false
    this.items = [...items] // a list of its own, so that those who show it follow in any case
  }

  /** Takes all records away at once. */
  clear(): void {
    this.items = []
  }

  protected async load(way: QELListLoad): Promise<boolean> {
    const isNewest = this.startLoad()
    runInAction(() => {
      if (way === 'LOADING' || way === 'REFRESHING') this.running = way
    })
    const result = await this.callLoader(way)
    if (isNewest()) {
      // When nobody waits for it, a failure is not worth a word.
      if (result.success || way !== 'ASKING' || !this.loaded || this.running) this.show(result)
      this.onLoadComplete?.()
    }
    return result.success
  }

  private async callLoader(way: QELListLoad): Promise<ListResult<Bean>> {
    try {
      return await this.loader(way)
    } catch (error) {
      logQEL('QELListViewBloc', `A list could not be loaded : ${errorText(error)}`)
      return { data: [], success: false, message: '' }
    }
  }

  private show({ data, success, message, updateConfigMap }: ListResult<Bean>): void {
    this.running = null
    this.loaded = true
    this.failure = success ? null : message || PLEASE_TRY_AGAIN
    updateConfigMap?.(this.configMap)
    if (!success && data.length === 0) return
    if (this.items.length === 0) this.fill(data)
    else this.items = data
  }
}
