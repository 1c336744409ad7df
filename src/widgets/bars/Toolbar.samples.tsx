import { Bell, Ellipsis, House, UsersRound } from 'lucide-react'
import { useState } from 'react'
import { QELSearchTextController } from '../../qel/ui/QELSearchTextController'
import { toast } from '../dialogs/toast'
import { AppEmptyPlaceholder } from '../lists/AppEmptyPlaceholder'
import { AppBottomNavigationBar } from './AppBottomNavigationBar'
import { AppNotificationBell } from './AppNotificationBell'
import { AppTabBar } from './AppTabBar'
import { SearchToolbar } from './SearchToolbar'
import { Toolbar } from './Toolbar'

export const fullWidth = true

export function WithBell() {
  return (
    <Toolbar
      bell={
        <AppNotificationBell loadCount={async () => 3} synchronise={() => {}} onPress={() => toast('Notifications')} />
      }
    />
  )
}

export function WithLogOut() {
  return <Toolbar onLogOut={() => toast('Logged out')} />
}

export function TitleOnly() {
  return <Toolbar />
}

export function OnAHomeScreen() {
  const [tab, selectTab] = useState(0)
  const [search] = useState(() => new QELSearchTextController((keyword) => toast(`Searching for “${keyword}”`)))
  const frames = [
    { label: 'Home', icon: House },
    { label: 'Contacts', icon: UsersRound },
    { label: 'Reminders', icon: Bell },
    { label: 'More', icon: Ellipsis },
  ]
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: 600, background: 'var(--card-gray)' }}>
      <Toolbar
        bell={
          <AppNotificationBell
            loadCount={async () => 3}
            synchronise={() => {}}
            onPress={() => toast('Notifications')}
          />
        }
      />
      <div style={{ padding: '16px 16px 4px' }}>
        <SearchToolbar controller={search} placeholder="Search for Contact Name" />
      </div>
      <AppTabBar scrollable titles={['Contacts', 'Leads', 'Prospects']} selected={tab} onSelect={selectTab} />
      <main style={{ flex: 1, overflowY: 'auto' }}>
        <AppEmptyPlaceholder text="No contacts yet" />
      </main>
      <AppBottomNavigationBar tabs={frames} selected={1} onSelect={() => {}} onAdd={() => toast('Add')} />
    </div>
  )
}
