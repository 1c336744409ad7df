import { useState } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import type { SearchKeywordBean } from '../../model/SearchKeywordBean'
import { CustomDropdown } from './CustomDropdown'

interface AppStatusDropdownProps {
  /** What can be chosen; the first is all. */
  readonly getStatuses: () => AppDropdownSelectionBean[]
  /** Of the list that is searched. */
  readonly showOthers: (change: Pick<SearchKeywordBean, 'filter'>) => void
}

/** Chooses above a list in which status its rows are. */
export function AppStatusDropdown({ getStatuses, showOthers }: AppStatusDropdownProps) {
  const [statuses] = useState(getStatuses)
  const [status, setStatus] = useState(statuses[0] ?? null)
  return (
    <CustomDropdown
      label="Status"
      list={statuses}
      value={status}
      onChange={(entry) => {
        setStatus(entry)
        showOthers({ filter: entry.value })
      }}
    />
  )
}
