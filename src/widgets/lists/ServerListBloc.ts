import type { DataResult } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import type { QELListBean } from '../../qel/ui/QELListItemRepository'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'

const FAILURE = 'failure'
const PLEASE_TRY_AGAIN = 'Please try again'

interface Source<Bean> {
  /** Asks the server for all rows. */
  readonly load: () => Promise<DataResult<readonly Bean[]>>
  /** Searches and filters them. */
  readonly choose: (rows: readonly Bean[]) => readonly Bean[]
}

/** A list that only the server has. Each load asks it anew; a search works on the rows at hand. */
export class ServerListBloc<Bean extends QELListBean> extends QELListViewBloc<Bean> {
  /** What the server has, also what a search hides. */
  rows: readonly Bean[] = []
  private readonly source: Source<Bean>
  private newestCall = 0

  constructor(source: Source<Bean>) {
    super(async () => {
      const failure = await this.askServer()
      return {
        data: source.choose(this.rows),
        success: failure === null,
        message: failure ?? '',
        updateConfigMap: (config) => config.set(FAILURE, failure),
      }
    })
    this.source = source
  }

  /** Why the newest load failed; null when it did not. */
  get failure(): string | null {
    return (this.configMap.get(FAILURE) as string | undefined) ?? null
  }

  /** Searches and filters the rows at hand anew. */
  chooseAgain(): void {
    this.fill(this.source.choose(this.rows))
  }

  private async askServer(): Promise<string | null> {
    const call = ++this.newestCall
    try {
      const { success, message, data } = await this.source.load()
      if (!success || !data) return message || PLEASE_TRY_AGAIN
      if (call === this.newestCall) this.rows = data
      return null
    } catch (error) {
      logQEL('ServerListBloc', `A list could not be loaded : ${errorText(error)}`)
      return PLEASE_TRY_AGAIN
    }
  }
}
