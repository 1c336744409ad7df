import { Bell, Ellipsis, House, UsersRound } from 'lucide-react'
import { useState } from 'react'
import { AppCircleAddButton } from '../buttons/AppCircleAddButton'
import { toast } from '../dialogs/toast'
import { AppBottomNavigationBar } from './AppBottomNavigationBar'

export const fullWidth = true

const tabs = [
  { label: 'Home', icon: House },
  { label: 'Contacts', icon: UsersRound },
  { label: 'Reminders', icon: Bell },
  { label: 'More', icon: Ellipsis },
]

export function Home() {
  const [selected, select] = useState(0)
  return (
    <div style={{ paddingTop: 32 }}>
      <AppBottomNavigationBar tabs={tabs} selected={selected} onSelect={select} onAdd={() => toast('Add')} />
    </div>
  )
}

export function CloseButton() {
  return <AppCircleAddButton cancel onPress={() => toast('Closed')} />
}
