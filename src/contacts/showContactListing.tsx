import { useState } from 'react'
import { isFound } from '../model/isFound'
import type { SearchKeywordBean } from '../model/SearchKeywordBean'
import { QELAnimatedList } from '../qel/ui/QELAnimatedList'
import { SyncedListBloc } from '../sync/SyncedListBloc'
import { isCSM } from '../user/UserBloc'
import { AppSwipePages } from '../widgets/bars/AppSwipePages'
import { AppTabBar } from '../widgets/bars/AppTabBar'
import { SearchToolbar } from '../widgets/bars/SearchToolbar'
import { AppCloseButton } from '../widgets/buttons/AppCloseButton'
import { AppListShownAllIndicator } from '../widgets/lists/AppListShownAllIndicator'
import { ServerListPlaceholder } from '../widgets/lists/ServerListPlaceholder'
import { useSearchedList } from '../widgets/lists/useSearchedList'
import { ListSheet, showListSheet } from '../widgets/pickers/ListSheet'
import { contactTables } from './contactTables'
import { synchroniseContacts } from './synchroniseContacts'
import type { UserContactBean } from './UserContactBean'
import { getContactsByCategory } from './userContacts'

type Category = UserContactBean['type'] | null

/** What corporate sales choose between; all others have people only. */
const TABS: readonly { readonly title: string; readonly category: Category }[] = [
  { title: 'All', category: null },
  { title: 'Individual', category: 'INDIVIDUAL' },
  { title: 'Corporate Prospect', category: 'CORPORATE' },
]
const TITLES = TABS.map(({ title }) => title)

/** Lets the user pick one of their contacts; null when left without one. */
export function showContactListing(): Promise<UserContactBean | null> {
  return showListSheet<UserContactBean>('Contacts', (close) => <ContactListingDialog close={close} />)
}

function ContactListingDialog({ close }: { close: (contact: UserContactBean | null) => void }) {
  const [tab, selectTab] = useState(0)
  const { list: all, search } = useSearchedList((wanted) => {
    const categories: readonly Category[] = isCSM() ? TABS.map(({ category }) => category) : ['INDIVIDUAL']
    const lists = categories.map((category) => getUserContactListingByCategory(category, wanted))
    return { lists, chooseAgain: () => lists.forEach((list) => void list.chooseAgain()) }
  })
  const pages = all.lists.map((list, index) => <ListingContact key={TITLES[index]} list={list} onPick={close} />)
  return (
    <ListSheet
      head={<SearchToolbar controller={search} list={all.lists[tab]} placeholder="Search" />}
      action={<AppCloseButton onPress={() => close(null)} />}
    >
      {pages.length > 1 ? (
        <>
          <AppTabBar titles={TITLES} selected={tab} onSelect={selectTab} />
          <AppSwipePages titles={TITLES} selected={tab} onSelect={selectTab}>
            {pages}
          </AppSwipePages>
        </>
      ) : (
        pages
      )}
    </ListSheet>
  )
}

function getUserContactListingByCategory(
  category: Category,
  search: SearchKeywordBean,
): SyncedListBloc<UserContactBean> {
  return new SyncedListBloc({
    tables: contactTables(),
    read: () => getContactsByCategory(category),
    choose: (contacts) => contacts.filter(({ name }) => isFound(search, name)),
    synchronise: synchroniseContacts,
  })
}

interface ListingContactProps {
  readonly list: SyncedListBloc<UserContactBean>
  readonly onPick: (contact: UserContactBean) => void
}

function ListingContact({ list, onPick }: ListingContactProps) {
  return (
    <QELAnimatedList
      bloc={list}
      label="Contacts"
      duration={50}
      itemAnimation="FADE"
      fixedLastItem={<AppListShownAllIndicator bloc={list} />}
      placeHolder={<ServerListPlaceholder bloc={list} text="No contacts yet" />}
      onItemClick={(contact) => onPick(contact)}
    />
  )
}
