import type { SearchKeywordBean } from './SearchKeywordBean'

/** Whether one of a record's texts holds what was typed into the search box, in any letter case. */
export function isFound(
  { keyword }: Pick<SearchKeywordBean, 'keyword'>,
  ...texts: readonly (string | null | undefined)[]
): boolean {
  const wanted = keyword?.trim().toLowerCase()
  return !wanted || texts.some((text) => text?.toLowerCase().includes(wanted))
}
