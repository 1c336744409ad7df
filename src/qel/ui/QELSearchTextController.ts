import { action, makeObservable, observable } from 'mobx'
import { errorText, logQEL } from '../core/logQEL'
import { delay } from '../core/QELCodeUtil'
import { match } from '../core/QELStringUtil'

/** The text of a search field. It is searched once typing has paused, one search at a time. */
export class QELSearchTextController {
  text = ''
  private readonly onSearch: (keyword: string) => unknown
  private readonly debounce: number
  private keyword = ''
  private searching = false
  private waiting = false
  private stopTimer = () => {}

  /**
   * A search is over when the promise that `onSearch` returns has settled. Lists search the rows at hand, so a short
   * pause does.
   */
  constructor(onSearch: (keyword: string) => unknown, debounce = 200) {
    this.onSearch = onSearch
    this.debounce = debounce
    makeObservable(this, { text: observable, type: action, setKeyword: action })
  }

  /** The user changes the text. */
  type(text: string): void {
    this.text = text
    // Another letter case finds nothing else.
    if (match(text, this.keyword)) return
    this.keyword = text
    this.stopTimer()
    this.stopTimer = delay(this.debounce, () => this.search())
  }

  /** Replaces the text and searches it at once. */
  setKeyword(keyword = ''): void {
    this.text = keyword
    this.keyword = keyword
    this.search()
  }

  /** Calls off the search that typing has left to come. */
  cancel(): void {
    this.stopTimer()
    this.waiting = false
  }

  private async search(): Promise<void> {
    this.waiting = true
    if (this.searching) return
    this.searching = true
    while (this.waiting) {
      this.cancel()
      try {
        await this.onSearch(this.keyword)
      } catch (error) {
        logQEL('QELSearchText', `A search failed with error : ${errorText(error)}`)
      }
    }
    this.searching = false
  }
}
