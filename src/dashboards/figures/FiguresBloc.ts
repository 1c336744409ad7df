import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { DataResult } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'
import { onlyNewest } from '../../qel/core/onlyNewest'

export interface Loading {
  /** Nobody waits for it: a failure leaves everything as it was. */
  readonly isSilent?: boolean
}

/**
 * What a home page shows for what is chosen, month, cars or dealer: figures of the server's, and what the device has to
 * read or count. The last choice counts, however long its answer takes. When a load fails, the figures of the same choice
 * stay; those of another one would be a lie.
 */
export class FiguresBloc<Figures> {
  figures: Figures | null = null
  /** The newest load gave nothing. */
  hasFailed = false
  /** The figures are those of the choice before, while others are on their way. */
  isOutdated = false
  private choiceOfFigures = ''
  private readonly startLoad = onlyNewest()

  constructor() {
    makeAutoObservable<this, 'choiceOfFigures'>(this, {
      figures: observableRef,
      choiceOfFigures: false,
    })
  }

  /** What was chosen are the parts that the figures depend on. */
  async load(
    chosen: readonly unknown[],
    ask: () => Promise<DataResult<Figures>>,
    { isSilent = false }: Loading = {},
  ): Promise<void> {
    const isNewest = this.startLoad()
    const choice = JSON.stringify(chosen)
    const isSame = choice === this.choiceOfFigures
    runInAction(() => {
      this.isOutdated = this.figures !== null && !isSame
    })
    const answer = await ask().catch((error: unknown) => {
      logQEL('FiguresBloc', `Figures could not be loaded : ${errorText(error)}`)
      return null
    })
    if (!isNewest()) return
    const figures = answer?.success ? answer.data : null
    if (figures === null && isSilent && isSame) return
    runInAction(() => {
      this.hasFailed = figures === null
      this.isOutdated = false
      if (figures !== null || !isSame) this.figures = figures
      this.choiceOfFigures = choice
    })
  }
}
