import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { DataResult } from '../../qel/core/DataResult'
import { errorText, logQEL } from '../../qel/core/logQEL'

type Choice = readonly unknown[]

/**
 * What a home page shows for what is chosen, month, cars or dealer: figures of the server's, and what the device has to
 * read or count. The last choice counts, however long its answer takes. When a load fails, the figures of the same choice stay; those of another one would be a lie.
 */
export class FiguresBloc<Figures> {
  figures: Figures | null = null
  /** The newest load gave nothing. */
  hasFailed = false
  private choiceOfFigures = ''
  private newestCall = 0

  constructor() {
    makeAutoObservable<this, 'choiceOfFigures' | 'newestCall'>(this, {
      figures: observableRef,
      choiceOfFigures: false,
      newestCall: false,
    })
  }

  /** What was chosen are the parts that the figures depend on. */
  async load(chosen: Choice, ask: () => Promise<DataResult<Figures>>): Promise<void> {
    const call = ++this.newestCall
    const answer = await ask().catch((error: unknown) => {
      logQEL('FiguresBloc', `Figures could not be loaded : ${errorText(error)}`)
      return null
    })
    if (call !== this.newestCall) return
    const choice = JSON.stringify(chosen)
    const figures = answer?.success ? answer.data : null
    runInAction(() => {
      this.hasFailed = figures === null
      if (figures !== null) this.figures = figures
      else if (choice !== this.choiceOfFigures) this.figures = null
      this.choiceOfFigures = choice
    })
  }
}
