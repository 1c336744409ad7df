import { useState } from 'react'
import { AppTabBar } from './AppTabBar'

export const fullWidth = true

export function Scrollable() {
  const [selected, select] = useState(0)
  return <AppTabBar scrollable titles={['Contacts', 'Leads', 'Prospects']} selected={selected} onSelect={select} />
}

export function SharingTheWidth() {
  const [selected, select] = useState(1)
  return <AppTabBar titles={['Memo', 'Announcement', 'General']} selected={selected} onSelect={select} />
}

export function ManyTabs() {
  const [selected, select] = useState(4)
  const titles = ['Unassigned', 'Assigned', 'Test Drives', 'Appointments', 'Sales Won', 'Not Interested']
  return <AppTabBar scrollable titles={titles} selected={selected} onSelect={select} />
}
