/** What a list is searched and filtered by. The list reads it anew at every load. */
export class SearchKeywordBean<T = unknown> {
  keyword: string | null
  filter: string | null
  filterValue: T | null

  constructor({ keyword = null, filter = null, filterValue = null }: Partial<SearchKeywordBean<T>> = {}) {
    this.keyword = keyword
    this.filter = filter
    this.filterValue = filterValue
  }
}
