import { useLayoutEffect, useMemo } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { type Live, read } from './bind'
import { byItself } from './onUserChange'
import { type List, useList } from './useList'

/** What all dropdowns are given. */
export interface ChoiceProps<T> {
  readonly list: List<AppDropdownSelectionBean<T>>
  readonly value: Live<AppDropdownSelectionBean<T> | null>
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  /** Chooses the first entry where nothing is chosen. */
  readonly useFirstAsInitialValue?: boolean
}

/**
 * The entries, and which of them is chosen. A value that is on the list no longer stays, as an entry of its own: a form
 * that is opened changes nothing. Where another choice makes it void, the form empties it.
 */
export function useChoice<T>({ list, value, onChange, useFirstAsInitialValue }: ChoiceProps<T>) {
  const listed = useList(list)
  const current = read(value)
  const found = listed?.find((entry) => entry.equals(current))
  const outsider = listed && !found ? current : null
  const entries = useMemo(() => (listed && outsider ? [...listed, outsider] : listed), [listed, outsider])
  const chosen = found ?? current
  const first = entries?.[0]

  // Together with the list: any later it could take the place of what the user has just chosen.
  useLayoutEffect(() => {
    if (useFirstAsInitialValue && !chosen && first) byItself(() => onChange(first))
  })

  return { entries, chosen }
}
