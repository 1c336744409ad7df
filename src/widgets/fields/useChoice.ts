import { useEffect } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { type Live, read } from './bind'
import { type List, useList } from './useList'

/** What all dropdowns are given. */
export interface ChoiceProps<T> {
  readonly list: List<AppDropdownSelectionBean<T>>
  readonly value: Live<AppDropdownSelectionBean<T> | null>
  readonly onChange: (entry: AppDropdownSelectionBean<T>) => void
  /** Chooses the first entry where the value is none of them. */
  readonly useFirstAsInitialValue?: boolean
}

/** The entries, and which of them is chosen. A value that is none of them counts only as long as the list is not known. */
export function useChoice<T>({ list, value, onChange, useFirstAsInitialValue }: ChoiceProps<T>) {
  const entries = useList(list)
  const current = read(value)
  const chosen = entries ? (entries.find((entry) => entry.equals(current)) ?? null) : current
  const first = entries?.[0]

  useEffect(() => {
    if (useFirstAsInitialValue && !chosen && first) onChange(first)
  })

  return { entries, chosen }
}
