import { useState } from 'react'
import type { AppDropdownSelectionBean } from '../../model/AppDropdownSelectionBean'
import { succeeded } from '../../qel/core/DataResult'
import { QELAnimatedList } from '../../qel/ui/QELAnimatedList'
import { QELListViewBloc } from '../../qel/ui/QELListViewBloc'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { SearchToolbar } from '../bars/SearchToolbar'
import { AppTextButton } from '../buttons/AppTextButton'
import { AppEmptyPlaceholder } from '../lists/AppEmptyPlaceholder'
import { ListSheet, showListSheet } from './ListSheet'

/** Lets the user find one entry of a long pick-list by a part of its title; answers null when left without one. */
export function showAppSelectionSearchDialog<T>(
  entries: readonly AppDropdownSelectionBean<T>[] | null,
  label = 'Search',
): Promise<AppDropdownSelectionBean<T> | null> {
  return showListSheet<AppDropdownSelectionBean<T>>(label, (close) => (
    <AppSelectionSearchDialog entries={entries ?? []} close={close} />
  ))
}

interface AppSelectionSearchDialogProps<T> {
  readonly entries: readonly AppDropdownSelectionBean<T>[]
  readonly close: (chosen: AppDropdownSelectionBean<T> | null) => void
}

function AppSelectionSearchDialog<T>({ entries, close }: AppSelectionSearchDialogProps<T>) {
  const [hasSearched, setHasSearched] = useState(false)
  const [{ bloc, search }] = useState(() => {
    let keyword = ''
    const bloc = new QELListViewBloc(async () => ({ ...succeeded(), data: searched(entries, keyword), message: '' }))
    // The entries are at hand, so they follow every key.
    const search = new QELSearchTextController((text) => {
      keyword = text
      setHasSearched(true)
      bloc.clear()
      return bloc.reload()
    }, 0)
    return { bloc, search }
  })
  return (
    <ListSheet
      head={<SearchToolbar controller={search} list={bloc} placeholder="Search" autoFocus />}
      action={<AppTextButton onPress={() => close(null)}>Close</AppTextButton>}
    >
      <QELAnimatedList
        bloc={bloc}
        label="Entries"
        padding="0 0 30px"
        itemAnimation={hasSearched ? 'NONE' : 'SLIDE'}
        duration={20}
        placeHolder={<AppEmptyPlaceholder text="No results found" />}
        onItemClick={(entry, code) => code === 'normal' && close(entry)}
      />
    </ListSheet>
  )
}

function searched<T>(entries: readonly AppDropdownSelectionBean<T>[], keyword: string) {
  const part = keyword.toLowerCase()
  return part ? entries.filter(({ title }) => title.toLowerCase().includes(part)) : entries
}
